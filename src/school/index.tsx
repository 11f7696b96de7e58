import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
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

/** In child mode a tap on the student and a game's menu lead here. */
function showAsked({ navigate }: ContainerHandle): void {
  const { navigation, common } = store.getState();
  const { showChildInfo, showFeedback } = navigation.url.query;
  if (showFeedback === '1') navigate('FeedbackModal', { leftMode: 'close' });
  else if (showChildInfo === '1' && common.child)
    navigate('Student', { studentID: common.child.id });
}

/** The teacher's side of the app. */
function SchoolApp({ boardSettings }: { boardSettings?: Navigator }) {
  useAppSelector((state) => state.common.language);
  const [container, setContainer] = useState<ContainerHandle | null>(null);

  useEffect(() => {
    if (IS_IPAD) orientation.unlockAllOrientations();
    else orientation.lockToPortrait();
  }, []);
  useEffect(() => {
    setTopLevelNavigator(container);
    if (container) showAsked(container);
    return () => setTopLevelNavigator(null);
  }, [container]);

  return (
    <ThemeContext.Provider value={familyTheme}>
      <View style={styles.full}>
        <StatusBar translucent backgroundColor="transparent" />
        <AppContainer
          navigator={getSchoolRoutes(boardSettings)}
          onNavigator={setContainer}
          uriPrefix={URI_PREFIX}
        />
      </View>
    </ThemeContext.Provider>
  );
}

export default memo(SchoolApp);

const styles = StyleSheet.create({ full: { flex: 1 } });
