import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { alpha, emphasize } from './colorMath.ts';
import { Dialog } from './Dialog.tsx';
import { Divider } from './Divider.tsx';
import { dialogSurface } from './dialogSurface.ts';
import { Icon } from './Icon.tsx';
import { IconButton } from './IconButton.tsx';
import { KavuniText } from './KavuniText.tsx';
import { SelectionGroup, type SelectionGroupProps } from './SelectionGroup.tsx';
import { useTheme } from './theme.tsx';

interface ActionSheetProps<V> extends Pick<SelectionGroupProps<V>, 'items' | 'value'> {
  visible: boolean;
  title: string;
  iconPress?: () => void;
  onSelect: (value: V) => void;
}

export function ActionSheet<V extends string | number | boolean | null>({
  visible,
  title,
  iconPress,
  items,
  value,
  onSelect,
}: ActionSheetProps<V>) {
  const { background, secondaryBackground } = useTheme();
  return (
    <Dialog
      visible={visible}
      transparent
      statusBarTranslucent
      animationType="fade"
      onRequestClose={iconPress}
    >
      <View
        accessibilityRole="alert"
        style={[styles.screen, { backgroundColor: alpha(emphasize(background, 1), 0.2) }]}
      >
        <View style={[dialogSurface, { backgroundColor: secondaryBackground }]}>
          <View style={styles.header}>
            <KavuniText variant="headline" accessibilityRole="header" style={styles.title}>
              {title}
            </KavuniText>
            <IconButton
              Icon={<Icon name="xmark" />}
              apperance="subtle"
              accessibilityLabel={t('cancel')}
              onPress={iconPress}
              style={styles.close}
            />
          </View>
          <Divider size="thin" style={styles.divider} />
          <ScrollView style={styles.list}>
            <SelectionGroup hideTopBottomBorder items={items} value={value} onChange={onSelect} />
          </ScrollView>
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: IS_IPAD ? 'center' : 'flex-end' },
  header: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    alignSelf: 'stretch',
  },
  title: { flexShrink: 1, marginTop: 14, marginLeft: 16 },
  close: { marginTop: 14, marginRight: 16 },
  divider: { alignSelf: 'stretch', marginTop: 14, marginHorizontal: IS_IPAD ? 24 : 16 },
  list: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
});
