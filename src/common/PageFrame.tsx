import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_X } from '#app/constants/layout.ts';
import { useNavigationBackHidden } from '#app/navigation/backHidden.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';
import type { BackItemProps } from '#packages/kavuni-ui/navigation/BackItem.tsx';

/** Space for the status bar, which covers the top of pages without a safe area. */
export const PAGE_TOP = IS_X ? 24 : IS_IOS ? 8 : 0;

interface PageFrameProps {
  title: string;
  icon?: IconName;
  onBackPress?: BackItemProps['onPress'];
  right?: ReactNode;
  children: ReactNode;
}

/** A page with a navigation bar. */
export function PageFrame({
  title,
  icon = 'chevron-left',
  onBackPress,
  right,
  children,
}: PageFrameProps) {
  const { background } = useTheme();
  const isBackHidden = useNavigationBackHidden();
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <Navigation.Bar
        title={title}
        left={
          <View aria-hidden={isBackHidden} style={isBackHidden && styles.invisible}>
            <Navigation.BackItem
              Icon={<Icon name={icon} />}
              apperance="subtle"
              onPress={onBackPress}
              disabled={isBackHidden}
            />
          </View>
        }
        right={right}
        bottomDivider
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PAGE_TOP },
  invisible: { opacity: 0 },
});
