import { useEffect, useState } from 'react';
import { Image, StatusBar, StyleSheet, View } from 'react-native';
import {
  changePage,
  forgetAccount,
  navigationPush,
  openClassroom,
  underGate,
} from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { Edition } from '#app/constants/identity.ts';
import { KAVUNI_COLOR } from '#app/constants/layout.ts';
import { type Query, url } from '#app/navigation/address.ts';
import { missingConsent } from '#app/navigation/missingConsent.ts';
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
import { checkAccount, checkAgain } from './checkAccount.ts';
import { getFlowPage } from './flowPage.ts';
import { prepareLevels, settle, startsWithPath } from './learningPath.ts';

const REF = 'preflight';
const PATIENCE = 20_000;
const PROBLEM =
  'kavuni.shared.settings.account.changePassword_tsx.somethingWentWrongPleaseTryAgain';

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: KAVUNI_COLOR },
  // One of its dots has the colour of the page.
  loading: { borderRadius: 72, backgroundColor: 'white' },
  fallen: { width: 60, height: 80, transform: [{ rotate: '125deg' }] },
  retry: { backgroundColor: 'white' },
  text: { marginTop: 16, fontSize: 18, color: 'white', textAlign: 'center' },
  problem: { maxWidth: 300, marginTop: 16, marginBottom: 24, textAlign: 'center', color: 'white' },
  back: { marginTop: 24 },
});

const openNextPage = (): AppThunk => (dispatch, getState) => {
  const { common, navigation } = getState();
  const { child, profile } = common;
  if (!child) return;
  const open = (page: string, query?: Query) =>
    dispatch(navigationPush(underGate(url(page, query), navigation.url), REF));
  if (Edition.select({ school: true })) return dispatch(openClassroom(REF));
  if (Edition.select({ corvanta: true })) {
    const consent = missingConsent(profile);
    return consent ? open(consent) : open('/child', { page: 'home' });
  }
  open(getFlowPage(flowStateOf(child)));
};

/**
 * Sees that a new sign-in has a child and games, and opens the first page as soon as it has. What
 * the check does besides may end later.
 */
function useFirstPage() {
  const dispatch = useAppDispatch();
  const isReady = useAppSelector(({ common, games }) =>
    Boolean(common.child && games._games.length),
  );
  const refusesEmails = useAppSelector(
    ({ navigation }) => navigation.url.query.unsubscribeEmails === 'true',
  );
  const usesPath = useAppSelector(({ common }) => startsWithPath(common.childModes));
  const childId = useAppSelector(({ common }) => common.child?.id);
  const [attempt, setAttempt] = useState(0);
  const [isStuck, setIsStuck] = useState(false);
  const [path, setPath] = useState<'unknown' | 'synchronised' | 'ready'>('unknown');

  // biome-ignore lint/correctness/useExhaustiveDependencies: one check for each attempt
  useEffect(() => {
    let isLeft = false;
    const unlessLeft = (change: () => void) => () => isLeft || change();
    const stuck = unlessLeft(() => setIsStuck(true));
    const timer = setTimeout(stuck, PATIENCE);
    (attempt ? checkAgain() : checkAccount(refusesEmails))
      .then(() => {
        const { child } = store.getState().common;
        if (usesPath && child)
          return settle('preflight.path', () => learningPathData(child.id).sync());
      })
      .then(
        unlessLeft(() => setPath('synchronised')),
        (error) => {
          logError('preflight.checkChild', error);
          stuck();
        },
      );
    return () => {
      isLeft = true;
      clearTimeout(timer);
    };
  }, [attempt]);

  useEffect(() => {
    const child = childId && findChild(childId);
    if (!isReady || !child || path !== 'synchronised' || !usesPath) return;
    prepareLevels('preflight.levels', child).then(() => setPath('ready'));
  }, [isReady, childId, path, usesPath]);

  const canOpen = isReady && (!usesPath || path === 'ready');
  useEffect(() => {
    if (canOpen) dispatch(openNextPage());
  }, [canOpen, dispatch]);

  const retry = () => {
    setIsStuck(false);
    setAttempt(attempt + 1);
  };
  /** Whoever signs in next must get nothing of this account. */
  const leave = () => {
    dispatch(forgetAccount());
    dispatch(changePage('boarding', REF));
  };
  return { isStuck, retry, leave };
}

/** Between a sign-in and the first page of the account. */
export default function PreflightPage() {
  const { isStuck, retry, leave } = useFirstPage();
  useEffect(() => {
    if (Edition.select({ kid: true, kavuni: true })) return;
    StatusBar.setBarStyle('dark-content');
    StatusBar.setHidden(false);
  }, []);

  if (isStuck)
    return (
      <View style={styles.page}>
        <Image source={pictures.kite} style={styles.fallen} />
        <AppText variant="body3" style={styles.problem}>
          {t(PROBLEM)}
        </AppText>
        <IconButton
          testID="preflightRetry"
          accessibilityLabel={t(PROBLEM)}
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
          onPress={leave}
        />
      </View>
    );
  if (Edition.select({ kid: true })) return <Initial />;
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
