import type { ReactNode } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { CARD_RADIUS, IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';
import { PICTURE_HEIGHT } from '../readingProgress.ts';
import { BlogBar } from './BlogBar.tsx';
import { COLUMNS, PAGE_TOP } from './measures.ts';
import { Dot } from './PostFacts.tsx';

const grey = colors.grayscale.b1mid;

const Block = ({ width, height }: { width?: DimensionValue; height: number }) => (
  <View style={{ width, height, borderRadius: 12, backgroundColor: grey }} />
);

const LoadingFacts = () => (
  <View style={styles.row}>
    <Block width={80} height={16} />
    <Dot />
    <Block width={70} height={16} />
    <View style={styles.gap} />
    <Block width={80} height={24} />
  </View>
);

const LoadingCard = () => (
  <View style={styles.card}>
    <View style={styles.picture} />
    <LoadingFacts />
    <Block height={28} />
    <Block width="50%" height={28} />
  </View>
);

const CARDS = [0, 1, 2, 3, 4, 5].slice(0, COLUMNS === 2 ? 6 : 4);
const CHIPS = [0, 1, 2, 3, 4, 5];
const LINES = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

export const CategoryLoading = () => (
  <View style={styles.cards}>
    {CARDS.map((card) => (
      <View key={card} style={styles.cell}>
        <LoadingCard />
      </View>
    ))}
  </View>
);

export const WikiListLoading = () => (
  <View style={styles.list}>
    <BlogBar buttonTestID="tabBarMoreSwitchButton" />
    <View style={styles.search} />
    <View style={styles.chips}>
      {CHIPS.map((chip) => (
        <View key={chip} style={styles.chip} />
      ))}
    </View>
    <CategoryLoading />
  </View>
);

interface BackProps {
  onBack?: 'back' | (() => void);
}

const PostFrame = ({ onBack = 'back', children }: BackProps & { children: ReactNode }) => (
  <View style={styles.post}>
    <Navigation.Bar
      style={styles.above}
      left={
        <Navigation.BackItem
          Icon={<Icon name="chevron-left" size={21} />}
          apperance="subtle"
          buttonStyle={styles.white}
          onPress={onBack}
        />
      }
    />
    {children}
  </View>
);

/** Shown when a link leads to a post that doesn't exist. */
export const MissingPost = (props: BackProps) => (
  <PostFrame {...props}>
    <KavuniText variant="headline" style={styles.noPost}>
      {t('kavuni.family.wiki.list_tsx.thereIsNoContentHereYetNPleaseCheckAgainLater')}
    </KavuniText>
  </PostFrame>
);

export const WikiPostLoading = (props: BackProps) => (
  <PostFrame {...props}>
    <View style={styles.postPicture} />
    <View style={styles.words}>
      <LoadingFacts />
      <Block height={28} />
      <View style={styles.subtitle}>
        <Block width="50%" height={28} />
      </View>
      {LINES.map((line) => (
        <View key={line} style={styles.line}>
          <Block height={17} />
        </View>
      ))}
    </View>
  </PostFrame>
);

const styles = StyleSheet.create({
  card: { gap: 12, marginBottom: 24, marginHorizontal: IS_IPAD ? 32 : 16 },
  picture: { height: 192, borderRadius: CARD_RADIUS, backgroundColor: '#eeeeee' },
  row: { flexDirection: 'row', alignItems: 'center' },
  gap: { flex: 1 },
  cards: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / COLUMNS}%` },
  list: {
    ...StyleSheet.absoluteFill,
    paddingTop: IS_IOS ? 20 : 0,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  search: { height: 30, marginHorizontal: 16, borderRadius: 24, backgroundColor: grey },
  chips: { flexDirection: 'row', gap: 8, margin: 16 },
  chip: { width: 120, height: 30, borderRadius: 24, backgroundColor: grey },
  post: {
    ...StyleSheet.absoluteFill,
    paddingTop: PAGE_TOP,
    overflow: 'hidden',
    backgroundColor: colors.grayscale.a1light,
  },
  noPost: { margin: 48, textAlign: 'center' },
  above: { zIndex: 1 },
  white: { backgroundColor: 'white' },
  postPicture: {
    height: PICTURE_HEIGHT,
    marginTop: -64,
    borderRadius: 16,
    backgroundColor: grey,
  },
  words: { gap: 12, marginTop: 12, marginHorizontal: IS_IPAD ? 56 : 16 },
  subtitle: { marginTop: -4, marginBottom: 8 },
  line: { marginVertical: 2 },
});
