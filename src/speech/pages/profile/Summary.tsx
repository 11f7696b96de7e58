import type { ReactNode } from 'react';
import {
  Image,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { colors, KavuniText, SimpleCircularProgress } from '#packages/kavuni-ui/index.ts';
import { ThemedCard, type ThemedCardProps } from '#packages/kavuni-ui/ThemedCard.tsx';
import { ChildPicture } from '../../components/ChildPicture.tsx';
import { MinutesPlayed } from './MinutesPlayed.tsx';

interface SummaryProps extends Pick<ThemedCardProps, 'background'> {
  userId: string;
  title: string;
  /** Minutes practised. */
  completed?: number;
  /** The daily goal in minutes. */
  total?: number;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
  bottom?: ReactNode;
}

/** Shows how long a child has practised on one day. */
export function Summary({
  userId,
  title,
  completed = 0,
  total = 16,
  style,
  titleStyle,
  subtitleStyle,
  background = 'background',
  bottom,
}: SummaryProps) {
  return (
    <ThemedCard background={background} style={[styles.card, style]}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <KavuniText variant="overline" color="textSecondary" style={titleStyle}>
            {title}
          </KavuniText>
          <MinutesPlayed completed={completed} total={total} style={subtitleStyle} />
        </View>
        {completed >= total ? (
          <Image source={pictures.party} style={styles.party} />
        ) : (
          <SimpleCircularProgress
            fill={(completed / total) * 100}
            backgroundColor={colors.grayscale.b2mid}
          >
            <ChildPicture userId={userId} size={48} />
          </SimpleCircularProgress>
        )}
      </View>
      {bottom}
    </ThemedCard>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingBottom: 16 },
  texts: { flex: 1, marginRight: 16, gap: 4 },
  party: { width: 56, height: 56 },
});
