import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useNavigationBackHidden } from '#app/navigation/backHidden.ts';
import { type Navigation, useDidFocus } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { failureText } from '#common/failure.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import {
  ActionModal,
  Button,
  Divider,
  Icon,
  KavuniText,
  Row,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { isPrivateRelay } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { Delegate } from '../delegate.ts';
import type { Provider } from '../providers.ts';
import { Buttons } from './Buttons.tsx';
import { Loading } from './Loading.tsx';

const logger = createLogger('settings.account');
const TEXT_PREFIX = 'kavuni.shared.settings.account.signedInAccount_tsx';
const FAILURE_TEXT_PREFIX = 'kavuni.shared.settings.account.changePassword_tsx';

/** True while the parent creates a password, which adds an identity to the account. */
let shouldReloadOnFocus = false;

interface SignedInAccountProps {
  connect: (provider: Provider) => void;
  isLoginProgress: boolean;
  navigation: Navigation;
}

function useIdentities({ isLoginProgress, navigation }: Omit<SignedInAccountProps, 'connect'>) {
  const [identities, setIdentities] = useState<string[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [isAlertOpen, setIsAlertOpen] = useState(false);
  const needsRetry = useRef(false);
  const isBesideList = useNavigationBackHidden();

  const load = useCallback(async (showsFailure: boolean) => {
    try {
      const account = await new Delegate().me();
      setIdentities((account.identities as string[] | undefined) ?? []);
      setHasFailed(false);
      needsRetry.current = false;
    } catch (error) {
      logger.warn("failed to load the account's identities:", failureText(error));
      if (showsFailure) {
        setHasFailed(true);
        setIsAlertOpen(true);
        needsRetry.current = true;
      }
    }
    setIsLoading(false);
  }, []);

  useEffect(() => {
    if (isLoginProgress) return;
    setIsLoading(true);
    load(true);
  }, [isLoginProgress, load]);

  useDidFocus({ navigation }, () => {
    // Beside the settings list, the page stays open after a failed request. Retry when the parent
    // returns to it.
    if (!shouldReloadOnFocus && !needsRetry.current) return;
    shouldReloadOnFocus = false;
    load(false);
  });
  const closeAlert = () => {
    setIsAlertOpen(false);
    if (!isBesideList) navigation.goBack();
  };

  return { identities, isLoading, hasFailed, isAlertOpen, closeAlert };
}

function AccountRow({ email, onPress }: { email: string; onPress: () => void }) {
  const { disabledContrast } = useTheme();
  return (
    <Row
      testID="accountInfo"
      accessibilityRole="button"
      title={null}
      divider="bottom"
      LeftElement={
        <View style={styles.account}>
          <KavuniText variant="body">
            {t('kavuni.shared.settings.account.accountInfo_tsx.accountInfo')}
          </KavuniText>
          <KavuniText variant="caption" color="textSecondary" numberOfLines={1}>
            {isPrivateRelay(email) ? t(`${TEXT_PREFIX}.privateAppleAccount`) : email}
          </KavuniText>
        </View>
      }
      RightElement={<Icon name="chevron-right" size={21} color={disabledContrast} />}
      onPress={onPress}
    />
  );
}

export function SignedInAccount({ connect, isLoginProgress, navigation }: SignedInAccountProps) {
  const email = useAppSelector(({ common }) => common.profile?.email ?? '');
  const { identities, isLoading, hasFailed, isAlertOpen, closeAlert } = useIdentities({
    isLoginProgress,
    navigation,
  });
  useEffect(() => event('app:settings:account:signedIn'), []);

  const hasPassword = identities.includes('kavuni');
  const openPasswordPage = () => {
    if (!hasPassword) shouldReloadOnFocus = true;
    navigation.navigate('ChangePassword', { mode: hasPassword ? 'change' : 'create' });
  };

  const accountRow = (
    <AccountRow email={email} onPress={() => navigation.navigate('AccountInfo')} />
  );
  const content = () => {
    if (isLoginProgress) return <Loading />;
    if (isLoading)
      return (
        <>
          {accountRow}
          <Loading />
        </>
      );
    return (
      <ScrollView>
        {accountRow}
        <ActionModal
          visible={isAlertOpen}
          title={t(`${FAILURE_TEXT_PREFIX}.connectionError`)}
          subtitle={t(`${FAILURE_TEXT_PREFIX}.theInternetConnectionAppearsToBeOffline`)}
          actions={[{ id: '1', title: t(`${FAILURE_TEXT_PREFIX}.oK`) }]}
          onSelect={closeAlert}
        />
        {!hasFailed && !isPrivateRelay(email) && (
          <>
            <View style={styles.section}>
              <KavuniText variant="body" color="textSecondary" style={styles.password}>
                {t(
                  hasPassword
                    ? `${TEXT_PREFIX}.youCanAlwaysChangeYourPassword`
                    : `${TEXT_PREFIX}.youDidnTCreateAPassword`,
                )}
              </KavuniText>
              <Button
                testID="password"
                apperance="subtle"
                title={t(
                  hasPassword ? `${TEXT_PREFIX}.changePassword` : `${TEXT_PREFIX}.createAPassword`,
                )}
                style={styles.button}
                onPress={openPasswordPage}
              />
            </View>
            <Divider size="xxbold" style={styles.thickDivider} />
          </>
        )}
        {!hasFailed && (
          <View style={styles.section}>
            <KavuniText variant="title2" accessibilityRole="header" style={styles.title}>
              {t(`${TEXT_PREFIX}.connections`)}
            </KavuniText>
            <KavuniText variant="body" color="textSecondary" style={styles.promise}>
              {t(
                `${TEXT_PREFIX}.weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission`,
              )}
            </KavuniText>
            <Divider size="thin" style={styles.thinDivider} />
            <Buttons connected={identities} connect={connect} />
          </View>
        )}
      </ScrollView>
    );
  };

  return <PageFrame title={t(`${TEXT_PREFIX}.account`)}>{content()}</PageFrame>;
}

const styles = StyleSheet.create({
  account: { flex: 1 },
  section: { paddingHorizontal: 16 },
  password: { marginVertical: 16, textAlign: 'center' },
  button: { minWidth: 249, paddingHorizontal: 16, alignSelf: 'center', marginBottom: 16 },
  thickDivider: { marginBottom: 16 },
  title: { marginBottom: 8, textAlign: 'center' },
  promise: { marginBottom: 16, textAlign: 'center' },
  thinDivider: { marginBottom: IS_IPAD ? 24 : 16 },
});
