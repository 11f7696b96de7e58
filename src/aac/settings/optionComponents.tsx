import { Image, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, KavuniText, Row, SelectionGroup, useTheme } from '#packages/kavuni-ui/index.ts';

export const OptionTitle = ({ title, style }: { title: string; style?: StyleProp<TextStyle> }) => (
  <KavuniText
    variant="overline"
    color="textSecondary"
    accessibilityRole="header"
    style={[styles.title, style]}
  >
    {title}
  </KavuniText>
);

export function Check({ isSelected }: { isSelected: boolean }) {
  const { primary, disabledContrast } = useTheme();
  return <Icon name="check" size={24} color={isSelected ? primary : disabledContrast} />;
}

interface DefaultSelectionProps {
  title: string;
  isSelected: boolean;
  onSelected: () => void;
}

export const DefaultSelection = ({ title, isSelected, onSelected }: DefaultSelectionProps) => (
  <Row
    title={t('kavuni.aac.screens.settings.optionComponents_tsx.useDefaultChoice')}
    testID="default"
    accessibilityRole="button"
    isSelected={isSelected}
    onPress={onSelected}
    RightElement={
      <View style={styles.right}>
        <KavuniText
          variant="caption"
          color="textSecondary"
          numberOfLines={1}
          style={styles.defaultName}
        >
          {title}
        </KavuniText>
        <Check isSelected={isSelected} />
      </View>
    }
  />
);

export const Swatch = ({ color }: { color: string }) => (
  <View style={[styles.swatch, { backgroundColor: color }]} />
);

/** The icon of the colour option "fitz": a colour for each word type. */
export const FitzImage = () => <Image source={pictures.fitz} style={styles.image} />;

interface ColorSelectionGroupProps {
  items: { value: string; title: string }[];
  value: string;
  onChange: (color: string) => void;
}

export const ColorSelectionGroup = ({ items, ...rest }: ColorSelectionGroupProps) => (
  <SelectionGroup
    {...rest}
    items={items.map(({ value, title }) => ({
      value,
      title: (
        <View style={styles.color}>
          <Swatch color={value} />
          <KavuniText variant="body" style={styles.colorName}>
            {title}
          </KavuniText>
        </View>
      ),
    }))}
  />
);

interface HomeRowProps {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
}

export function HomeRow(props: HomeRowProps) {
  const { disabledContrast } = useTheme();
  return (
    <Row
      {...props}
      divider="bottom"
      accessibilityRole="button"
      RightElement={<Icon name="chevron-right" size={20} color={disabledContrast} />}
    />
  );
}

const styles = StyleSheet.create({
  title: { marginHorizontal: 16, marginVertical: 8 },
  right: { maxWidth: '48%', marginLeft: 8, flexDirection: 'row', alignItems: 'center' },
  defaultName: { flexShrink: 1, marginRight: 8 },
  swatch: {
    width: 40,
    height: 40,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: 'rgba(0,0,0,0.1)',
  },
  image: { width: 40, height: 40, borderRadius: 8 },
  color: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  colorName: { flex: 1, marginLeft: 16 },
});
