import { useEffect, useState } from 'react';
import { Image, StatusBar, StyleSheet, View } from 'react-native';
import {
  changePage,
  clearAccountState,
  keepGateOpen,
  navigationPush,
  openClassroom,
} from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { KAVUNI_COLOR } from '#app/constants/layout.ts';
import { type Query, url } from '#app/navigation/address.ts';
import { getMissingConsentPath } from '#app/navigation/missingConsent.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { flowStateOf } from '#children/flowState.ts';
import { BoardingLoading } from '#common/BoardingLoading.tsx';
import { Initial } from '#common/Initial.tsx';
import { learningPathData } from '#games/path/learningPathData.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, IconButton, TextButton } from '#packages/kavuni-ui/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { checkAccount, checkAgain } from './checkAccount.ts';
import { getFlowPage } from './flowPage.ts';
import { prepareLevels, startsWithPath, tryWithTimeout } from './learningPath.ts';

const REF = 'preflight';
const TIMEOUT_MS = 20_000;
const ERROR_TEXT =
  'kavuni.shared.settings.account.changePassword_tsx.somethingWentWrongPleaseTryAgain';

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: KAVUNI_COLOR },
  // White, since one of the animation's dots has the colour of the page
  loading: { borderRadius: 72, backgroundColor: 'white' },
  kite: { width: 60, height: 80, transform: [{ rotate: '125deg' }] },
  retry: { backgroundColor: 'white' },
  text: { marginTop: 16, fontSize: 18, color: 'white', textAlign: 'center' },
  errorText: {
    maxWidth: 300,
    marginTop: 16,
    marginBottom: 24,
    textAlign: 'center',
    color: 'white',
  },
  back: { marginTop: 24 },
});

const openNextPage = (): AppThunk => (dispatch, getState) => {
  const { common, navigation } = getState();
  const { child, profile } = common;
  if (!child) return;
  const openPage = (page: string, query?: Query) =>
    dispatch(navigationPush(keepGateOpen(url(page, query), navigation.url), REF));
  if (deviceinfo.edition === 'school') return dispatch(openClassroom(REF));
  if (deviceinfo.edition === 'corvanta') {
    const consentPath = getMissingConsentPath(profile);
    return consentPath ? openPage(consentPath) : openPage('/child', { page: 'home' });
  }
  openPage(getFlowPage(flowStateOf(child)));
};

/**
 * Checks the account after a sign-in, and opens the first page as soon as there are a child and
 * games. If the app starts with the learning path, that must be ready too.
 */
function useFirstPage() {
  const dispatch = useAppDispatch();
  const isReady = useAppSelector(({ common, games }) =>
    Boolean(common.child && games._games.length),
  );
  const optsOutOfEmails = useAppSelector(
    ({ navigation }) => navigation.url.query.unsubscribeEmails === 'true',
  );
  const usesPath = useAppSelector(({ common }) => startsWithPath(common.childModes));
  const childId = useAppSelector(({ common }) => common.child?.id);
  const [attempt, setAttempt] = useState(0);
  const [isErrorShown, setIsErrorShown] = useState(false);
  const [pathState, setPathState] = useState<'unknown' | 'synchronised' | 'ready'>('unknown');

  // biome-ignore lint/correctness/useExhaustiveDependencies: one check for each attempt
  useEffect(() => {
    let isCancelled = false;
    const unlessCancelled = (change: () => void) => () => isCancelled || change();
    const showError = unlessCancelled(() => setIsErrorShown(true));
    const timer = setTimeout(showError, TIMEOUT_MS);
    (attempt ? checkAgain() : checkAccount(optsOutOfEmails))
      .then(() => {
        const { child } = store.getState().common;
        if (usesPath && child)
          return tryWithTimeout('preflight.path', () => learningPathData(child.id).sync());
      })
      .then(
        unlessCancelled(() => setPathState('synchronised')),
        (error) => {
          logError('preflight.checkChild', error);
          showError();
        },
      );
    return () => {
      isCancelled = true;
      clearTimeout(timer);
    };
  }, [attempt]);

  useEffect(() => {
    const child = childId && findChild(childId);
    if (!isReady || !child || pathState !== 'synchronised' || !usesPath) return;
    prepareLevels('preflight.levels', child).then(() => setPathState('ready'));
  }, [isReady, childId, pathState, usesPath]);

  const canOpen = isReady && (!usesPath || pathState === 'ready');
  useEffect(() => {
    if (canOpen) dispatch(openNextPage());
  }, [canOpen, dispatch]);

  const retry = () => {
    setIsErrorShown(false);
    setAttempt(attempt + 1);
  };
  /** Clears the account first, so that the next user to sign in doesn't see its data. */
  const backToSignIn = () => {
    dispatch(clearAccountState());
    dispatch(changePage('boarding', REF));
  };
  return { isErrorShown, retry, backToSignIn };
}

/** Shown between a sign-in and the account's first page. */
export default function PreflightPage() {
  const { isErrorShown, retry, backToSignIn } = useFirstPage();
  useEffect(() => {
    if (deviceinfo.edition === 'kid' || deviceinfo.edition === 'kavuni') return;
    StatusBar.setBarStyle('dark-content');
    StatusBar.setHidden(false);
  }, []);

  if (isErrorShown)
    return (
      <View style={styles.page}>
        <Image source={pictures.kite} style={styles.kite} />
        <AppText variant="body3" style={styles.errorText}>
          {t(ERROR_TEXT)}
        </AppText>
        <IconButton
          testID="preflightRetry"
          accessibilityLabel={t(ERROR_TEXT)}
          size="large"
          apperance="subtle"
          Icon={<Icon name="reload" />}
          style={styles.retry}
          onPress={retry}
        />
        <TextButton
          testID="preflightBack"
          title={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
          textColor="white"
          style={styles.back}
          onPress={backToSignIn}
        />
      </View>
    );
  if (deviceinfo.edition === 'kid') return <Initial />;
  return (
    <View style={styles.page}>
      <View style={styles.loading}>
        <BoardingLoading />
      </View>
      <AppText variant="display1" style={styles.text}>
        {t('boarding.accountCreated')}
      </AppText>
    </View>
  );
}
