import { AppContainer } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { speechRoutes } from './routes.ts';

export default function SpeechRoot() {
  return <AppContainer navigator={speechRoutes} onNavigator={setTopLevelNavigator} />;
}
