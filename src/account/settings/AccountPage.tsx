import { useEffect } from 'react';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { Shadow } from './Shadow.tsx';
import { SignedInAccount } from './SignedInAccount.tsx';
import { useConnect } from './useConnect.ts';

export function AccountPage({ navigation }: ScreenProps) {
  const email = useAppSelector(({ config }) => config.session?.email ?? '');
  const { connect, isConnecting } = useConnect();
  useEffect(() => event('app:settings:account'), []);
  return isAnonymous(email) ? (
    <Shadow connect={connect} isLoginProgress={isConnecting} />
  ) : (
    <SignedInAccount connect={connect} isLoginProgress={isConnecting} navigation={navigation} />
  );
}
