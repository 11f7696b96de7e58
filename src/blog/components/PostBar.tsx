import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { PAGE_TOP } from './measures.ts';

/** Scroll offset from which the bar is completely white. */
const WHITE_FROM = IS_IPAD ? 357 : 186;

interface PostBarProps {
  /** How far the page has scrolled. */
  offset: number;
  /** How much of the article has been read, from 0 to 1. */
  fraction: number;
  onBack: () => void;
  onShare: () => void;
}

/** A bar on top of the post's picture. It turns white while the page scrolls. */
export function PostBar({ offset, fraction, onBack, onShare }: PostBarProps) {
  const buttonStyle = offset < WHITE_FROM && styles.onPicture;
  return (
    <View style={styles.bar}>
      <View
        style={[styles.background, { opacity: Math.min(1, Math.max(0, offset / WHITE_FROM)) }]}
      />
      <Navigation.Bar
        left={
          <Navigation.BackItem
            Icon={<Icon name="chevron-left" size={21} />}
            apperance="subtle"
            buttonStyle={buttonStyle}
            onPress={onBack}
          />
        }
        right={
          <Navigation.RightIconButtons
            buttonStyle={buttonStyle}
            actions={[
              {
                id: 'share',
                icon: <Icon name={IS_IOS ? 'share-ios' : 'share-android'} size={21} />,
                acccessibilityLabel: 'share',
                onPress: onShare,
              },
            ]}
          />
        }
        progressBar
        progressBarOffset={100 * fraction}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, paddingTop: PAGE_TOP },
  background: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
  onPicture: { backgroundColor: 'white' },
});
