import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { IS_IPAD_OS, r } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { THERAPIST_NAME } from '#common/therapist.ts';
import { t } from '#i18n/lookup.ts';
import {
  Button,
  colors,
  Divider,
  KavuniText,
  Navigation,
  SelectionGroup,
} from '#packages/kavuni-ui/index.ts';
import { ScrollWithBar } from '#packages/kavuni-ui/ScrollWithBar.tsx';

const TEXT_PREFIX = 'kavuni.speech.pages.profile.setGoal_tsx';

const LEVELS = [
  { value: 'basic', testID: 'BasicButton' },
  { value: 'casual', testID: 'CasualButton' },
  { value: 'engaged', testID: 'EngagedButton' },
] as const;

type GoalLevel = (typeof LEVELS)[number]['value'];

const GOAL_SECONDS: Record<GoalLevel, number> = { basic: 480, casual: 960, engaged: 1800 };

/** Returns the lowest level if none matches. */
export const goalLevelOf = (seconds?: number): GoalLevel =>
  LEVELS.find(({ value }) => GOAL_SECONDS[value] === seconds)?.value ?? 'basic';

interface CoreSetGoalProps {
  /** The level that is selected when the page opens. */
  value?: GoalLevel;
  edit?: boolean;
  /** Back button, if the page can be closed without choosing a goal. */
  left?: ReactNode;
  doneOnPress: (seconds: number) => void;
}

export function CoreSetGoal({
  value = 'basic',
  edit = false,
  left,
  doneOnPress,
}: CoreSetGoalProps) {
  const [level, setLevel] = useState<GoalLevel>(value);
  return (
    <View style={styles.page}>
      <Navigation.Bar
        left={left}
        title={t(
          edit
            ? 'kavuni.speech.pages.profile.addUser_tsx.editDailyGoal'
            : 'kavuni.family.mychild.setGoal_tsx.setADailyGoal',
        )}
      />
      <View style={styles.divider}>
        <Divider />
      </View>
      <ScrollWithBar
        barStyle={styles.done}
        bar={
          <Button
            title={t('done')}
            color="primary"
            testID="DoneButton"
            fullWidth
            onPress={() => doneOnPress(GOAL_SECONDS[level])}
          />
        }
      >
        <View style={styles.recommendation}>
          <View style={styles.row}>
            <View style={styles.name}>
              <KavuniText variant="title1" style={styles.author}>
                {THERAPIST_NAME}
              </KavuniText>
              <KavuniText variant="caption" style={styles.caption}>
                {t(`${TEXT_PREFIX}.speechTherapist`)}
              </KavuniText>
            </View>
            <Image source={pictures.therapist} style={styles.picture} />
          </View>
          <KavuniText variant="body" style={styles.quote}>
            {t(
              `${TEXT_PREFIX}.regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay`,
            )}
          </KavuniText>
        </View>
        <View style={styles.levels}>
          <SelectionGroup<GoalLevel>
            items={LEVELS.map((item) => ({
              ...item,
              title: t('mychild.minDaily', { min: GOAL_SECONDS[item.value] / 60 }),
              subtitle: t(`mychild.goalTiers.${item.value}`),
            }))}
            value={level}
            subtitle
            onChange={setLevel}
          />
        </View>
      </ScrollWithBar>
    </View>
  );
}

const PHOTO_SIZE = IS_IPAD_OS ? 56 : 48;

const styles = StyleSheet.create({
  page: { flex: 1 },
  divider: { marginTop: 18 },
  recommendation: { marginTop: 16, marginHorizontal: IS_IPAD_OS ? 24 : 16 },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  author: { fontSize: IS_IPAD_OS ? 21 : 15, color: colors.grayscale.c3dark },
  caption: { fontSize: IS_IPAD_OS ? 18 : 15, color: colors.grayscale.c2dark },
  picture: { width: PHOTO_SIZE, height: PHOTO_SIZE, borderRadius: PHOTO_SIZE / 2 },
  quote: { marginTop: 16, fontSize: IS_IPAD_OS ? 18 : 17 },
  levels: { marginTop: 36 },
  done: { marginHorizontal: 16, marginTop: 8, marginBottom: r(16, 48, 48, 48) },
});
