import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { colors, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { PostFacts } from './PostFacts.tsx';

interface WikiCompactCardProps {
  title: string;
  image: string;
  onPress: () => void;
  /** Minutes. */
  readTime?: number;
  date?: string;
  /** Shows only title and picture. */
  lean?: boolean;
}

/** A post as a row with a small picture. */
export function WikiCompactCard({
  title,
  image,
  onPress,
  readTime = 1,
  date = '',
  lean = false,
}: WikiCompactCardProps) {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.words}>
        <KavuniText variant="label">{title}</KavuniText>
        {!lean && <PostFacts minutes={readTime} date={date} />}
      </View>
      <View style={styles.picture}>
        {!isLoaded && (
          <Image source={pictures.kavuniLogo} resizeMode="contain" style={styles.logo} />
        )}
        <Image
          source={{ uri: image, cache: 'force-cache' }}
          resizeMode="cover"
          onLoad={() => setLoaded(true)}
          style={StyleSheet.absoluteFill}
        />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 24 },
  words: { flex: 1, gap: 8, marginRight: 16 },
  picture: {
    width: 96,
    height: 96,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grayscale.a2light,
  },
  logo: { width: 72, height: 22, opacity: 0.4 },
});
