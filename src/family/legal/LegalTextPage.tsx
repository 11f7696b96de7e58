import { ScrollView, StyleSheet } from 'react-native';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { eula } from './eula.ts';
import { privacy } from './privacy.ts';

/** The partner's legal texts: one paragraph a line, headings begin with "# ". */
export const LegalTextPage = ({ page }: { page: 'eula' | 'privacy' }) => (
  <ScrollView>
    {(page === 'eula' ? eula : privacy)
      .trim()
      .split(/\n+/)
      .map((line) => (
        <AppText
          key={line}
          variant={line.startsWith('# ') ? 'body4' : 'subbody2'}
          style={styles.paragraph}
        >
          {line.replace(/^# /, '')}
        </AppText>
      ))}
  </ScrollView>
);

const styles = StyleSheet.create({ paragraph: { marginBottom: 10 } });
