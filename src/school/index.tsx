import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { dropLaunchLink } from '#app/navigation/launchLink.ts';
import {
  AppContainer,
  type ContainerHandle,
  type Navigator,
} from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { familyTheme } from '#common/theme.ts';
import { ThemeContext } from '#packages/kavuni-ui/index.ts';
import { orientation } from '#sdk/native/orientation.ts';
import { getSchoolRoutes, URI_PREFIX } from './routes.ts';

/** Opens the page that child mode has requested in the URL: the student's, or the feedback form. */
function openRequestedPage({ navigate }: ContainerHandle): void {
  const { navigation, common } = store.getState();
  const { showChildInfo, showFeedback } = navigation.url.query;
  if (showFeedback === '1') navigate('FeedbackModal', { leftMode: 'close' });
  else if (showChildInfo === '1' && common.child)
    navigate('Student', { studentID: common.child.id });
  else return;
  dropLaunchLink();
}

function connectNavigator(container: ContainerHandle | null): void {
  setTopLevelNavigator(container);
  if (container) openRequestedPage(container);
}

/** The pages for teachers in the school edition. */
function SchoolApp({ boardSettings }: { boardSettings?: Navigator }) {
  useAppSelector((state) => state.common.language);
  useEffect(() => {
    if (IS_IPAD) orientation.unlockAllOrientations();
    else orientation.lockToPortrait();
  }, []);

  return (
    <ThemeContext.Provider value={familyTheme}>
      <View style={styles.full}>
        <StatusBar translucent backgroundColor="transparent" />
        <AppContainer
          navigator={getSchoolRoutes(boardSettings)}
          onNavigator={connectNavigator}
          uriPrefix={URI_PREFIX}
        />
      </View>
    </ThemeContext.Provider>
  );
}

export default memo(SchoolApp);

const styles = StyleSheet.create({ full: { flex: 1 } });
