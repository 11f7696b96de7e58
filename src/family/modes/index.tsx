import { AppContainer, createStackNavigator } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { AppSelect } from './AppSelect.tsx';
import { SpeechAnnouncement } from './SpeechAnnouncement.tsx';

const routes = createStackNavigator(
  {
    Select: { path: '', screen: AppSelect },
    SpeechAnnouncement: { path: '', screen: SpeechAnnouncement },
  },
  { defaults: { headerShown: false, cardStyle: { backgroundColor: 'transparent' } } },
);

export default function RootRoutes() {
  return <AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />;
}
