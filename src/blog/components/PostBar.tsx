import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { PAGE_TOP } from './measures.ts';

/** Where the picture has gone and the bar is white. */
const SOLID_AT = IS_IPAD ? 357 : 186;

interface PostBarProps {
  /** How far the page has scrolled. */
  offset: number;
  /** From 0 to 1. */
  fraction: number;
  onBack: () => void;
  onShare: () => void;
}

/** Lies over a post's picture and becomes white as the text comes up. */
export function PostBar({ offset, fraction, onBack, onShare }: PostBarProps) {
  const button = offset < SOLID_AT && styles.onPicture;
  return (
    <View style={styles.bar}>
      <View style={[styles.background, { opacity: Math.min(1, Math.max(0, offset / SOLID_AT)) }]} />
      <Navigation.Bar
        left={
          <Navigation.BackItem
            Icon={<Icon name="chevron-left" size={21} />}
            apperance="subtle"
            buttonStyle={button}
            onPress={onBack}
          />
        }
        right={
          <Navigation.RightIconButtons
            buttonStyle={button}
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
