import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import {
  CARD_HEIGHT,
  CARD_MARGIN,
  CARD_RADIUS,
  DEFAULT_CARD_COLOR,
  IS_IPAD,
  KAVUNI_COLOR,
} from '#app/constants/layout.ts';
import { dayjs } from '#i18n/dates.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';

interface CardProps {
  id?: string;
  title: string;
  subtitle?: string;
  category?: string;
  createdAt: Date;
  color?: string;
  /** A URL or a bundled image. */
  backgroundImage?: string | ImageSourcePropType;
  textColor?: string;
  onPress?: () => void;
}

export function Card({
  id,
  title,
  subtitle,
  category,
  createdAt,
  color = DEFAULT_CARD_COLOR,
  backgroundImage,
  textColor = 'white',
  onPress,
}: CardProps) {
  return (
    <Pressable accessibilityRole="button" nativeID={id} onPress={onPress} style={styles.box}>
      <View style={[styles.face, { backgroundColor: color }]}>
        {backgroundImage ? (
          <Image
            source={
              typeof backgroundImage === 'string'
                ? { uri: backgroundImage, cache: 'force-cache' }
                : backgroundImage
            }
            style={styles.image}
          />
        ) : null}
        <View style={styles.texts}>
          {typeof category === 'string' && (
            <View style={styles.pill}>
              <AppText bold style={styles.category}>
                {category}
              </AppText>
            </View>
          )}
          <AppText semiBold style={[styles.title, { color: textColor }]}>
            {title}
          </AppText>
          <View style={styles.footer}>
            <AppText semiBold style={[styles.small, styles.subtitle, { color: textColor }]}>
              {subtitle}
            </AppText>
            <View style={styles.age}>
              <AppText semiBold style={[styles.small, { color: textColor }]}>
                {dayjs(createdAt).fromNow()}
              </AppText>
              <Icon name="chevron-right" size={14} color={textColor} style={styles.chevron} />
            </View>
          </View>
        </View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: CARD_MARGIN,
    marginVertical: IS_IPAD ? CARD_MARGIN : CARD_MARGIN / 2,
  },
  face: {
    height: CARD_HEIGHT,
    justifyContent: 'flex-end',
    borderRadius: CARD_RADIUS,
    overflow: 'hidden',
  },
  image: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  texts: { padding: 12 },
  pill: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    height: 22,
    marginVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 11,
    backgroundColor: 'white',
  },
  category: { fontSize: 14, color: KAVUNI_COLOR },
  title: { marginBottom: 6, fontSize: 18 },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  age: { flexDirection: 'row', alignItems: 'center' },
  small: { fontSize: 12 },
  subtitle: { flexShrink: 1, marginRight: 12 },
  chevron: { marginLeft: 4 },
});
