import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_X } from '#app/constants/layout.ts';
import { useNavigationBackHidden } from '#app/navigation/backHidden.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';

interface FrameProps {
  title: string;
  icon?: IconName;
  right?: ReactNode;
  children: ReactNode;
}

/** The bar that all account pages have, over their content. */
export function Frame({ title, icon = 'chevron-left', right, children }: FrameProps) {
  const { background } = useTheme();
  const isBackHidden = useNavigationBackHidden();
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <Navigation.Bar
        title={title}
        left={
          <View aria-hidden={isBackHidden} style={isBackHidden && styles.unseen}>
            <Navigation.BackItem
              Icon={<Icon name={icon} />}
              apperance="subtle"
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
  page: { flex: 1, paddingTop: IS_X ? 24 : IS_IOS ? 8 : 0 },
  unseen: { opacity: 0 },
});
