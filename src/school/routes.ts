import {
  createStackNavigator,
  createSwitchNavigator,
  type Navigator,
} from '#app/navigation/navigators/index.ts';
import { AddChildPage } from '#children/AddChildPage.tsx';
import { FeedbackPage } from '#common/support/FeedbackPage.tsx';
import { SCHOOL_HOST } from '#sdk/settings.ts';
import { SettingsRoutes } from '#settings/index.tsx';
import { ClassroomPage } from './classroom/ClassroomPage.tsx';
import { StudentTabs } from './student/routes.ts';

/** Prefix of deep links to the routes below. */
export const URI_PREFIX = new RegExp(
  `^kavunischool://(?:${SCHOOL_HOST.replaceAll('.', '\\.')}/)?`,
  'i',
);

const ClassroomRoutes = createStackNavigator(
  {
    Page: { path: '', screen: ClassroomPage },
    AddStudent: { path: 'addStudent', screen: AddChildPage },
  },
  { defaults: { cardStyle: { backgroundColor: 'white' } } },
);

let routes: Navigator | undefined;

/**
 * `boardSettings` are the routes for the settings of the communication boards. The caller passes
 * them, since apps must not import each other.
 */
export function getSchoolRoutes(boardSettings?: Navigator): Navigator {
  routes ??= createStackNavigator({
    Classroom: { path: '', screen: ClassroomRoutes },
    Modals: {
      path: '',
      screen: createSwitchNavigator({
        Student: { path: 'student/:studentID', screen: StudentTabs },
        FeedbackModal: { path: 'feedback', screen: FeedbackPage },
      }),
      gestureEnabled: false,
    },
    Settings: { path: '', screen: SettingsRoutes },
    ...(boardSettings && { AACSettings: boardSettings }),
  });
  return routes;
}
