import { StyleSheet } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { Icon, KavuniText, Pressable, useTheme } from '#packages/kavuni-ui/index.ts';

interface SearchButtonProps {
  for?: 'wiki' | 'game';
  openSearch: () => void;
}

/** Looks like a search field, and opens the page that has one. */
export function SearchButton({ for: subject, openSearch }: SearchButtonProps) {
  const { secondaryBackground, textSecondary } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={openSearch}
      style={[styles.button, { backgroundColor: secondaryBackground }]}
    >
      <Icon name="search" size={22} color={textSecondary} />
      <KavuniText variant="body" color="textSecondary" style={styles.text}>
        {t(subject === 'wiki' ? 'wiki.searchBlog' : 'games.search')}
      </KavuniText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 24,
  },
  text: { flexShrink: 1, marginLeft: 8 },
});
