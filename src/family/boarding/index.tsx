import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { AppContainer, createStackNavigator } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { modules } from '#sdk/native/modules.ts';
import { BoardingScreen } from './screens/BoardingScreen.tsx';
import { FamilyLoginPage, FamilyRegisterPage } from './signIn.tsx';

const routes = createStackNavigator(
  {
    Main: { path: '', screen: BoardingScreen },
    Register: { path: 'register', screen: FamilyRegisterPage },
    Login: { path: 'login', screen: FamilyLoginPage },
  },
  { mode: 'modal' },
);

/** The pages for users who are not signed in. */
export default function BoardingRoot() {
  useEffect(() => {
    modules.DontGoNotification.setEnabled(true);
    FlowNotifications.schedule('not-registered');
    return () => FlowNotifications.clear();
  }, []);
  return (
    <View style={styles.root} testID="boarding">
      <AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />
    </View>
  );
}

/** For use outside the app's root component, which otherwise provides the store. */
export const BoardingRootInStore = () => (
  <Provider store={store}>
    <BoardingRoot />
  </Provider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
