import { ScrollView, StyleSheet, View } from 'react-native';
import loading from '#assets/animations/loading.json';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { MarkdownView } from '../markdown/MarkdownView.tsx';
import { legalMarkdownStyles } from '../markdown/styles.ts';
import { useIsPastFirstFrame } from '../useIsPastFirstFrame.ts';
import { eula } from './eula.ts';
import { privacy } from './privacy.ts';

/** In a legal text, links to articles that the app would open itself do nothing. */
const ignore = () => {};

/** A legal text of the partner. */
export function LegalTextPage({ page }: { page: 'eula' | 'privacy' }) {
  const isPastFirstFrame = useIsPastFirstFrame();
  if (!isPastFirstFrame)
    return (
      <View style={styles.loading}>
        <LottieAnimation source={loading} loop autoPlay style={styles.animation} />
      </View>
    );
  return (
    <ScrollView contentContainerStyle={styles.text}>
      <MarkdownView styles={legalMarkdownStyles} openDeepLink={ignore}>
        {page === 'eula' ? eula : privacy}
      </MarkdownView>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  animation: { width: 64, height: 64 },
  text: { padding: 12 },
});
