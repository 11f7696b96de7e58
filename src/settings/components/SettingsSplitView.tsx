import { StyleSheet, View } from 'react-native';
import { NavigationBackHiddenContext } from '#app/navigation/backHidden.ts';
import type { LayoutProps } from '#app/navigation/navigators/index.ts';
import { Panes } from '#common/Panes.tsx';
import { useTheme } from '#packages/kavuni-ui/index.ts';
import { SettingsList } from '../screens/SettingsList.tsx';

/** Tablet layout: the settings list beside the selected page. */
export function SettingsSplitView({ active, children }: LayoutProps) {
  const { divider } = useTheme();
  return (
    <Panes active={active} list={<SettingsList active={active} />}>
      <View style={[styles.page, { borderColor: divider }]}>
        <NavigationBackHiddenContext.Provider value={true}>
          {children}
        </NavigationBackHiddenContext.Provider>
      </View>
    </Panes>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, borderLeftWidth: 1 } });
