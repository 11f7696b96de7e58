import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import type { Provider } from '../providers.ts';
import { Buttons } from './Buttons.tsx';
import { Loading } from './Loading.tsx';

const TEXT_PREFIX = 'kavuni.shared.settings.account.shadow_tsx';

interface ShadowProps {
  connect: (provider: Provider) => void;
  isLoginProgress: boolean;
  emailButton?: ReactNode;
}

/** Asks the parent of an anonymous account to add a sign-in method. */
export function Shadow({ connect, isLoginProgress, emailButton }: ShadowProps) {
  useEffect(() => event('app:settings:account:shadow'), []);
  return (
    <PageFrame title={t(`${TEXT_PREFIX}.account`)}>
      <ScrollView contentContainerStyle={styles.content}>
        <KavuniText variant="title2" accessibilityRole="header" style={styles.title}>
          {t(`${TEXT_PREFIX}.donTLoseProgress`)}
        </KavuniText>
        <KavuniText variant="body" style={styles.explanation}>
          {t(
            `${TEXT_PREFIX}.connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent`,
          )}
        </KavuniText>
        {isLoginProgress ? (
          <Loading />
        ) : (
          <>
            <Buttons connected={[]} connect={connect} />
            {emailButton}
          </>
        )}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 32, paddingHorizontal: 16 },
  title: { marginBottom: 8, textAlign: 'center' },
  explanation: { marginBottom: 32, textAlign: 'center' },
});
