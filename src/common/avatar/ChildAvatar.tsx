import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Eye, useBlink } from './eyes.tsx';

export interface HeadPicture {
  src: ImageSourcePropType;
  width: number;
  height: number;
  marginLeft: number;
}

interface ChildAvatarProps {
  /** Diameter in points. */
  size: number;
  /** "text" shows the first letters of the name instead of the figure. */
  mode?: 'avatar' | 'text';
  color?: string;
  child?: Child;
  name?: string;
  style?: StyleProp<ViewStyle>;
  eyeSize?: number;
  /** How far the eyes look to the right between blinks, in points; negative for the left. */
  glance?: number;
  theme?: { childImage: HeadPicture };
}

const HEAD: HeadPicture = { src: pictures.childHead, width: 78, height: 82, marginLeft: 0 };

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  figure: { justifyContent: 'flex-end', backgroundColor: 'white' },
  letters: { color: 'white' },
});

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

function Figure({ size, color, style, eyeSize, glance, theme }: ChildAvatarProps) {
  const blink = useBlink();
  const scale = size / 120;
  const pictureScale = 0.8 * scale;
  const head = theme?.childImage ?? HEAD;
  const border = StyleSheet.flatten(style)?.borderWidth;
  // `left` and `top` start at the inner edge of the border, so the eyes are moved back by its width.
  // Vertically they are moved twice as far, since the border also lifts the images
  const borderOffset = typeof border === 'number' ? -border : 0;
  const eye = {
    blink,
    glance,
    size: eyeSize ?? 4.5 * scale,
    top: 64.25 * scale + 2 * borderOffset,
  };
  return (
    <View style={[styles.disc, styles.figure, circle(size), style]}>
      <Image
        source={head.src}
        style={{
          width: head.width * pictureScale,
          height: head.height * pictureScale,
          marginLeft: head.marginLeft * pictureScale,
        }}
      />
      <Image
        source={pictures.childBody}
        tintColor={color}
        style={{
          width: 70 * pictureScale,
          height: 34 * pictureScale,
          marginTop: -3 * scale,
          marginRight: -1.9 * scale,
        }}
      />
      <Eye {...eye} left={48.5 * scale + borderOffset} closedHeight={0.25} />
      <Eye {...eye} left={68 * scale + borderOffset} closedHeight={0} />
    </View>
  );
}

function Letters({ size, color, child, name = '', style }: ChildAvatarProps) {
  const backgroundColor = color || child?.childInfo.color || colors.azure;
  return (
    <View style={[styles.disc, circle(size), { backgroundColor }, style]}>
      <AppText variant="display4" allowFontScaling={false} style={styles.letters}>
        {[...name].slice(0, 2).join('')}
      </AppText>
    </View>
  );
}

export const ChildAvatar = (props: ChildAvatarProps) =>
  props.mode === 'text' ? <Letters {...props} /> : <Figure {...props} />;
