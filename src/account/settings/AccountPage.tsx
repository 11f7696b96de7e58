import { type ReactNode, useEffect } from 'react';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import type { Provider } from '../providers.ts';
import { useConnectProvider } from '../useConnect.ts';
import { Shadow } from './Shadow.tsx';
import { SignedInAccount } from './SignedInAccount.tsx';

interface AccountPageProps extends ScreenProps {
  /** Button shown to anonymous accounts below the providers, to add an e-mail address. */
  emailButton?: ReactNode;
}

export function AccountPage({ navigation, emailButton }: AccountPageProps) {
  const email = useAppSelector(({ config }) => config.session?.email ?? '');
  const { connect: connectProvider, isConnecting } = useConnectProvider();
  useEffect(() => event('app:settings:account'), []);
  const connect = (provider: Provider) => {
    event(`app:settings:account:social-buttons:${provider}`);
    connectProvider(provider);
  };
  return isAnonymous(email) ? (
    <Shadow connect={connect} isLoginProgress={isConnecting} emailButton={emailButton} />
  ) : (
    <SignedInAccount connect={connect} isLoginProgress={isConnecting} navigation={navigation} />
  );
}
