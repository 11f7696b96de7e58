import { createStackNavigator, createSwitchNavigator } from '#app/navigation/navigators/index.ts';
import { AddChildPage } from '#children/AddChildPage.tsx';
import { FeedbackPage } from '#common/support/FeedbackPage.tsx';
import { SCHOOL_HOST } from '#sdk/settings.ts';
import { SettingsRoutes } from '#settings/index.tsx';
import { ClassroomPage } from './classroom/ClassroomPage.tsx';
import { StudentTabs } from './student/routes.ts';

/** The beginning of links to the pages below. */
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

export const SchoolRoutes = createStackNavigator({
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
});
