import { StyleSheet, View } from 'react-native';
import { CHILD_CARD_MARGIN, colors, IS_IPAD, SCREEN_SHORT_SIDE } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

interface StarProgressBarProps {
  progress: number;
  max: number;
  width?: number;
  disabled?: boolean;
  /** Whether the text shows only `max`. */
  maxOnly?: boolean;
}

export function StarProgressBar({ progress, max, width, disabled, maxOnly }: StarProgressBarProps) {
  const isFull = progress >= max;
  const fullColor = disabled ? colors.whiteTwo : colors.sunflowerYellow;
  const text = maxOnly ? max : max === 0 ? progress : `${progress} / ${max}`;
  return (
    <View
      style={[
        styles.frame,
        width === undefined ? styles.wide : { width },
        { backgroundColor: disabled || isFull ? fullColor : colors.eggShell },
      ]}
    >
      {!isFull && (
        <View
          style={[styles.fill, { width: `${(progress / max) * 100}%`, backgroundColor: fullColor }]}
        />
      )}
      <AppText
        extraBold
        allowFontScaling={false}
        style={[styles.text, { color: disabled ? colors.lightBlueGrey : '#303030' }]}
      >
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: CHILD_CARD_MARGIN / 6,
    borderColor: 'white',
    overflow: 'hidden',
  },
  wide: { flex: 1 },
  fill: { position: 'absolute', left: 0, top: 0, bottom: 0, borderRadius: 12 },
  text: {
    marginHorizontal: CHILD_CARD_MARGIN / 4,
    marginVertical: IS_IPAD && SCREEN_SHORT_SIDE > 600 ? -4 : 0,
    fontSize: 1.55 * CHILD_CARD_MARGIN,
  },
});
