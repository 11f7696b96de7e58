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

export interface ChildAvatarProps {
  /** Diameter. */
  size: number;
  /** "text" shows the first letters of the name in place of the figure. */
  mode?: 'avatar' | 'text';
  color?: string;
  child?: Child;
  name?: string;
  style?: StyleProp<ViewStyle>;
  eyeSize?: number;
  /** How far the eyes look aside now and then. */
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
  const unit = size / 120;
  const part = 0.8 * unit;
  const head = theme?.childImage ?? HEAD;
  const border = StyleSheet.flatten(style)?.borderWidth;
  const inset = typeof border === 'number' ? -border : 0;
  const eye = {
    blink,
    glance,
    size: eyeSize ?? 4.5 * unit,
    top: 64.25 * unit + 2 * inset,
  };
  return (
    <View style={[styles.disc, styles.figure, circle(size), style]}>
      <Image
        source={head.src}
        style={{
          width: head.width * part,
          height: head.height * part,
          marginLeft: head.marginLeft * part,
        }}
      />
      <Image
        source={pictures.childBody}
        tintColor={color}
        style={{
          width: 70 * part,
          height: 34 * part,
          marginTop: -3 * unit,
          marginRight: -1.9 * unit,
        }}
      />
      <Eye {...eye} left={48.5 * unit + inset} open={0.25} />
      <Eye {...eye} left={68 * unit + inset} open={0} />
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

/** A child's figure in its colour with blinking eyes, or the first two letters of its name. */
export const ChildAvatar = (props: ChildAvatarProps) =>
  props.mode === 'text' ? <Letters {...props} /> : <Figure {...props} />;
