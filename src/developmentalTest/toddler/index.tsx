import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { setDevelopmentalTestStatus } from '#app/actions.ts';
import { colors, HEADER_PLATFORM, IS_IPAD, IS_SMALL } from '#app/constants/layout.ts';
import { openChildTutorial } from '#app/navigation/appSwitch.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import toddlerAge from '#assets/animations/toddlerAge.json';
import toddlerInterests from '#assets/animations/toddlerInterests.json';
import { changeFlowState } from '#children/flowState.ts';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import type { AnimationSource } from '#packages/kavuni-ui/LottieAnimation/types.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { ScrollWithBar } from '#packages/kavuni-ui/ScrollWithBar.tsx';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { orientation } from '#sdk/native/orientation.ts';
import { AGE_RANGES } from '../ageRanges.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { ValuePicker } from '../components/ValuePicker.tsx';
import { prepareLearningPath } from '../curriculum.ts';
import { CreatingCurriculum } from '../screens/CreatingCurriculum.tsx';
import { useLeaveIfFinishedElsewhere } from '../useLeaveIfFinishedElsewhere.ts';
import { INTERESTS, tagsOfInterests } from './interests.ts';
import { SelectionGroup } from './SelectionGroup.tsx';

const TEXT_PREFIX = 'kavuni.plumtop.developmentalTest.index_tsx';

const DOUBLE_TAP_MS = 500;

const AGES = [
  { value: -1, label: 'Choose Age Range' },
  ...AGE_RANGES.map(([value, , label]) => ({ value, label })),
];

interface HeaderProps {
  animation: AnimationSource;
  title: string;
  text: string;
}

const Header = ({ animation, title, text }: HeaderProps) => (
  <View style={styles.header}>
    <LottieAnimation source={animation} autoPlay loop={false} style={styles.animation} />
    <KavuniText variant="title2" accessibilityRole="header" style={styles.centred}>
      {title}
    </KavuniText>
    <KavuniText variant="body" style={[styles.centred, styles.text]}>
      {text}
    </KavuniText>
  </View>
);

/** Starts preparing the learning path. The child can play without waiting until it is finished. */
function Curriculum({ tags }: { tags: Record<string, number> }) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    const childId = store.getState().common.child?.id;
    if (childId) changeFlowState(childId, 'creatingCurriculum');
    FlowNotifications.schedule('creatingCurriculum');
    prepareLearningPath(childId, tags);
    if (childId) changeFlowState(childId, 'curriculumCreated');
  }, []);
  return <CreatingCurriculum onComplete={() => openChildTutorial('create-curriculum')} />;
}

/** Asks only for the child's age and interests. */
export default function ToddlerDevelopmentalTest() {
  const dispatch = useAppDispatch();
  const [page, setPage] = useState<'age' | 'interests' | 'curriculum'>('age');
  usePageChange(page);
  const [ageInMonths, setAgeInMonths] = useState(-1);
  const [learningPathTags, setLearningPathTags] = useState<Record<string, number>>({});
  useEffect(() => {
    if (IS_IPAD) orientation.unlockAllOrientations();
    else orientation.lockToPortrait();
  }, []);

  const childId = useAppSelector(({ common }) => common.child?.id);
  const isAgePage = page === 'age';
  useLeaveIfFinishedElsewhere(childId, !isAgePage || ageInMonths >= 0);
  const isContinueDisabled = isAgePage && ageInMonths < 0;
  const interestsOpenedAt = useRef(0);
  const openNextPage = () => {
    if (isAgePage) {
      interestsOpenedAt.current = Date.now();
      setPage('interests');
      return;
    }
    // The second tap of a double tap was meant for the age page, unless an interest was chosen since.
    // Buttons ignore a second tap only near the first one, but this button is wide.
    const isDoubleTap = Date.now() - interestsOpenedAt.current < DOUBLE_TAP_MS;
    if (isDoubleTap && !Object.keys(learningPathTags).length) return;
    setPage('curriculum');
    dispatch(setDevelopmentalTestStatus('completed'));
  };
  if (page === 'curriculum') return <Curriculum tags={learningPathTags} />;
  return (
    <SafeAreaView style={styles.page}>
      <ScrollWithBar
        key={page}
        space={16}
        contentContainerStyle={styles.content}
        barStyle={styles.button}
        bar={
          <View style={isContinueDisabled && styles.disabled}>
            <PillButton
              title={t(`${TEXT_PREFIX}.continue`)}
              testID="toddlerTestContinue"
              color={colors.azure}
              disabledColor={colors.azure}
              disabled={isContinueDisabled}
              onPress={openNextPage}
            />
          </View>
        }
      >
        {isAgePage ? (
          <>
            <Header
              animation={toddlerAge}
              title={t(`${TEXT_PREFIX}.personalizeTheLearningExperience`)}
              text={t(
                `${TEXT_PREFIX}.customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests`,
              )}
            />
            <View style={styles.picker}>
              <ValuePicker<number>
                testID="agePicker"
                items={AGES}
                value={ageInMonths}
                isPaired
                onChange={setAgeInMonths}
              />
            </View>
          </>
        ) : (
          <>
            <Header
              animation={toddlerInterests}
              title={t(`${TEXT_PREFIX}.learnThroughPlay`)}
              text={t(
                `${TEXT_PREFIX}.createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith`,
              )}
            />
            <SelectionGroup
              items={INTERESTS.map(({ value, text }) => ({ value, title: t(text) }))}
              onChange={(values) => setLearningPathTags(tagsOfInterests(values))}
            />
          </>
        )}
      </ScrollWithBar>
    </SafeAreaView>
  );
}

const ANIMATION_SIZE = IS_SMALL ? 96 : 180;

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: HEADER_PLATFORM, backgroundColor: 'white' },
  content: { flexGrow: 1, justifyContent: 'center', paddingTop: 16 },
  header: { alignItems: 'center', marginBottom: 24, paddingHorizontal: 24 },
  // Small enough that the first choices below it are visible on small phones.
  animation: { width: ANIMATION_SIZE, height: ANIMATION_SIZE },
  centred: { textAlign: 'center' },
  text: { marginTop: 8 },
  picker: { alignSelf: 'center', width: '100%', maxWidth: 468, paddingHorizontal: 28 },
  button: { alignSelf: 'center', width: 240, marginTop: 8, marginBottom: IS_SMALL ? 16 : 32 },
  disabled: { opacity: 0.2 },
});
