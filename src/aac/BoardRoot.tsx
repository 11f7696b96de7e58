import { AppContainer } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { boardRoutes } from './routes.ts';

/** The boards, as a page of the family app and as an app of their own. */
export default function BoardRoot() {
  return <AppContainer navigator={boardRoutes} onNavigator={setTopLevelNavigator} />;
}
