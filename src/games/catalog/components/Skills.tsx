import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { t, textAt } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { colors, Icon } from '#packages/kavuni-ui/index.ts';
import type { GameRecord } from '../../record.ts';

const IMAGES = {
  skillSet: { icon: 'target', color: colors.brand.purple, surface: colors.purple.secondary2 },
  knowledge: { icon: 'book-opened', color: colors.blue.primary1, surface: colors.blue.secondary1 },
  thinking: { icon: 'shapes', color: colors.orange.primary1, surface: colors.orange.secondary1 },
  physical: { icon: 'child', color: colors.green.dark3, surface: colors.green.secondary3 },
} satisfies Record<string, { icon: IconName; color: string; surface: string }>;

interface SkillItemProps {
  image: keyof typeof IMAGES;
  title: string;
  description: string;
}

function SkillItem({ image, title, description }: SkillItemProps) {
  const { icon, color, surface } = IMAGES[image];
  return (
    <View style={styles.row}>
      <View style={[styles.image, { backgroundColor: surface }]}>
        <Icon name={icon} size={26} color={color} />
      </View>
      <View style={styles.texts}>
        <AppText variant="body4">{title}</AppText>
        <AppText variant="body2">{description}</AppText>
      </View>
    </View>
  );
}

/** Skill sets are shown only in English. */
function skillSetOf({ labels }: GameRecord, language: string) {
  const key = labels['skill-set'];
  if (!key || language !== 'en') return undefined;
  const title = textAt(`games.skillSet.${key}.title`);
  const description = textAt(`games.skillSet.${key}.description`);
  return title && description ? { title, description } : undefined;
}

export function Skills({ game }: { game: GameRecord }) {
  const language = useAppSelector((state) => state.common.language);
  const skillSet = skillSetOf(game, language);
  const { knowledgeText, thinkingSkillsText, physicalSkillsText } = game;
  return (
    <>
      {skillSet && <SkillItem image="skillSet" {...skillSet} />}
      {knowledgeText && (
        <SkillItem image="knowledge" title={t('games.knowledge')} description={knowledgeText} />
      )}
      {thinkingSkillsText && (
        <SkillItem image="thinking" title={t('games.thinking')} description={thinkingSkillsText} />
      )}
      {physicalSkillsText && (
        <SkillItem image="physical" title={t('games.physical')} description={physicalSkillsText} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  image: {
    width: 52,
    height: 52,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, justifyContent: 'center', gap: 2 },
});
