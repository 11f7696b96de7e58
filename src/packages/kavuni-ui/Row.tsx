import { type ReactNode, useState } from 'react';
import {
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { emphasize } from './colorMath.ts';
import { Divider } from './Divider.tsx';
import { KavuniText, type KavuniTextVariant } from './KavuniText.tsx';
import { Pressable } from './press/index.tsx';
import { useTheme } from './theme.tsx';
import { fitWords } from './wordSize.ts';

const TITLE_SIZE = 21;

export type RowDivider = 'none' | 'top' | 'bottom' | 'both';

interface ListRowProps
  extends Pick<
    PressableProps,
    | 'onPress'
    | 'onLongPress'
    | 'accessibilityRole'
    | 'accessibilityState'
    | 'accessibilityLabel'
    | 'testID'
  > {
  LeftElement?: ReactNode;
  RightElement?: ReactNode;
  divider?: RowDivider;
  isSelected?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Shared by `Row` and `RowWithSubtitle`. */
function ListRow({
  LeftElement,
  RightElement,
  divider = 'none',
  disabled,
  isSelected,
  accessibilityState,
  style,
  children,
  ...rest
}: ListRowProps & { disabled?: boolean; children: ReactNode }) {
  const { background } = useTheme();
  const content = (
    <>
      {LeftElement}
      {children}
      {RightElement}
    </>
  );
  const state = { ...accessibilityState, disabled, selected: isSelected };
  const isButton = Boolean(rest.onPress || rest.onLongPress);
  return (
    <View>
      {(divider === 'top' || divider === 'both') && <Divider size="thin" position="center" />}
      {isButton ? (
        <Pressable
          {...rest}
          accessibilityState={state}
          disabled={disabled}
          style={({ pressed }) => [
            styles.row,
            pressed && { backgroundColor: emphasize(background, 0.05) },
            style,
          ]}
        >
          {content}
        </Pressable>
      ) : (
        // Not a disabled `Pressable`: on iOS, screen readers can't reach elements inside an
        // accessible one
        <View {...rest} accessibilityState={state} style={[styles.row, style]}>
          {content}
        </View>
      )}
      {(divider === 'bottom' || divider === 'both') && <Divider size="thin" position="center" />}
    </View>
  );
}

interface RowProps extends ListRowProps {
  /** Only a string gets the style of a title. */
  title: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
}

export function Row({ title, titleStyle, ...rest }: RowProps) {
  return (
    <ListRow {...rest}>
      {typeof title === 'string' ? (
        <KavuniText
          variant="body"
          color={rest.disabled ? 'disabledContrast' : 'textPrimary'}
          style={[styles.fill, titleStyle]}
        >
          {title}
        </KavuniText>
      ) : (
        title
      )}
    </ListRow>
  );
}

interface RowWithSubtitleProps extends ListRowProps {
  title: ReactNode;
  subtitle?: ReactNode;
  titleVariant?: KavuniTextVariant;
  titleNumberOfLines?: number;
  subtitleNumberOfLines?: number;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
}

export function RowWithSubtitle({
  title,
  subtitle,
  titleVariant = 'title1',
  titleNumberOfLines,
  subtitleNumberOfLines,
  titleStyle,
  subtitleStyle,
  ...rest
}: RowWithSubtitleProps) {
  const [width, setWidth] = useState(0);
  const { fontSize = TITLE_SIZE } = StyleSheet.flatten([styles.title, titleStyle]);
  return (
    <ListRow {...rest}>
      <View style={styles.fill} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <KavuniText
          variant={titleVariant}
          numberOfLines={titleNumberOfLines}
          style={[
            styles.title,
            titleStyle,
            // Beside a button there is little space, and phones would break long words anywhere
            typeof title === 'string' && { fontSize: fitWords(title, width, fontSize) },
          ]}
        >
          {title}
        </KavuniText>
        <KavuniText
          variant="caption"
          color="textSecondary"
          numberOfLines={subtitleNumberOfLines}
          style={subtitleStyle}
        >
          {subtitle}
        </KavuniText>
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  fill: { flex: 1 },
  title: { fontSize: TITLE_SIZE },
});
