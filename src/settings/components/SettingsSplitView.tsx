import { StyleSheet, View } from 'react-native';
import { NavigationBackHiddenContext } from '#app/navigation/backHidden.ts';
import type { LayoutProps } from '#app/navigation/navigators/index.ts';
import { useTheme } from '#packages/kavuni-ui/index.ts';
import { SettingsList } from '../screens/SettingsList.tsx';

/** The list stays beside the page that was chosen from it. */
export function SettingsSplitView({ active, children }: LayoutProps) {
  const { divider } = useTheme();
  return (
    <View style={styles.panes}>
      <View style={styles.list}><SettingsList active={active} /></View>
      <View style={[styles.page, { borderColor: divider }]}>
        <NavigationBackHiddenContext.Provider value={true}>
          {children}
        </NavigationBackHiddenContext.Provider>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  // As wide as the longest German entry.
  list: { flex: 1, minWidth: 308 },
  page: { flex: 2, borderLeftWidth: 1 },
});
