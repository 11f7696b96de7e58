import { type ReactNode, useEffect } from 'react';
import {
  Animated,
  BackHandler,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { colors, IS_ANDROID, IS_IPAD, IS_IPAD_OS } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { setBarColor } from '#common/StatusBar.tsx';
import { orientation } from '#sdk/native/orientation.ts';
import {
  DevelopmentalTestHeader,
  TEST_HEADER_HEIGHT,
} from './components/DevelopmentalTestHeader.tsx';
import { isSpeechEdition, openCatalog, prepareLearningPath, schedule } from './curriculum.ts';
import type { FlowPage } from './flowPages.ts';
import { BirthdayPage } from './screens/BirthdayPage.tsx';
import { CreatingCurriculum } from './screens/CreatingCurriculum.tsx';
import { DevelopmentalGraph } from './screens/DevelopmentalGraph.tsx';
import { DevelopmentalTestGoalPage } from './screens/DevelopmentalTestGoalPage.tsx';
import { Disorders } from './screens/Disorders.tsx';
import { ImprovePage } from './screens/ImprovePage.tsx';
import { PreparingPage } from './screens/PreparingPage.tsx';
import { QuestionPage } from './screens/QuestionPage.tsx';
import { ReportPage } from './screens/ReportPage.tsx';
import { StartPage } from './screens/StartPage.tsx';
import { TherapistPage } from './screens/TherapistPage.tsx';
import { VerbalPage } from './screens/VerbalPage.tsx';
import { WordsPage } from './screens/WordsPage.tsx';
import { useDevelopmentalTest } from './useDevelopmentalTest.ts';
import { useLatest } from './useLatest.ts';
import { useMadeElsewhere } from './useMadeElsewhere.ts';

type Test = ReturnType<typeof useDevelopmentalTest>;
type PageType = FlowPage['type'];

const WITHOUT_HEADER: readonly PageType[] = ['preparing', 'report', 'goal', 'graph', 'curriculum'];
const WIDE: readonly PageType[] = ['report', 'graph', 'curriculum', 'improve'];
const HOLDS_BACK: readonly PageType[] = ['preparing', 'report', 'curriculum'];

/** The reminder that belongs to the page on which the test begins. */
const REMINDERS: Partial<Record<PageType, string>> = {
  start: 'developmentalTest',
  report: 'report',
  curriculum: 'creatingCurriculum',
  graph: 'graph',
};

function draw(page: FlowPage, test: Test): ReactNode {
  const { answers, answer, openPage, result } = test;
  const hasAdvice = result?.testResult !== undefined;
  switch (page.type) {
    case 'start':
      return <StartPage changePage={(next) => () => openPage(next)} />;
    case 'birthday':
      return (
        <BirthdayPage
          birthday={answers.birthday}
          setBirthday={(birthday) => answer({ birthday })}
          onContinue={test.onBirthdayContinue}
        />
      );
    case 'verbal':
      return (
        <VerbalPage
          verbal={answers.verbal}
          setVerbal={(verbal) => answer({ verbal })}
          openPage={openPage}
        />
      );
    case 'words':
      return (
        <WordsPage
          words={answers.words}
          setWords={(words) => answer({ words })}
          onContinue={() => openPage({ type: 'therapist' })}
        />
      );
    case 'therapist':
      return (
        <TherapistPage
          isYes={answers.isTherapistYes}
          isAnswered={answers.isTherapistAnswered}
          onYes={test.onTherapistYes}
          onNo={test.onTherapistNo}
          onSkip={test.onTherapistSkip}
        />
      );
    case 'disorders':
      return (
        <Disorders
          allDisorders={test.allDisorders}
          disorders={answers.disorders}
          toggleDisorder={test.toggleDisorder}
          addDisorder={test.addDisorder}
          onContinue={test.onDisordersContinue}
        />
      );
    case 'question':
      return (
        <QuestionPage
          data={page.data}
          isAnswered={answers.responses[page.data.index]}
          onYes={() => test.answerQuestion(page.data, true)}
          onNo={() => test.answerQuestion(page.data, false)}
          onSkip={() => test.answerQuestion(page.data)}
        />
      );
    case 'improve':
      return (
        <ImprovePage
          sounds={answers.sounds}
          toggleSound={test.toggleSound}
          onContinue={test.onImproveContinue}
        />
      );
    case 'report':
      if (result?.testResult)
        return (
          <ReportPage
            result={result.testResult}
            noCounts={result.noCounts}
            openNext={isSpeechEdition ? test.openGoal : test.openGraph}
          />
        );
      return <PreparingPage onComplete={() => openPage({ type: 'report' })} />;
    case 'preparing':
      return <PreparingPage onComplete={() => openPage({ type: 'report' })} />;
    case 'goal':
      return isSpeechEdition && hasAdvice ? (
        <DevelopmentalTestGoalPage openGraph={test.openGraph} />
      ) : null;
    case 'graph':
      return <DevelopmentalGraph onComplete={test.openCreateCurriculum} />;
    case 'curriculum':
      return hasAdvice || test.isSkipped || isSpeechEdition ? (
        <CreatingCurriculum onComplete={() => openCatalog(test.childId)} />
      ) : null;
    default:
      return null;
  }
}

function prepareScreen(page: PageType): void {
  StatusBar.setBarStyle(IS_ANDROID && isSpeechEdition ? 'light-content' : 'dark-content');
  if (IS_ANDROID) {
    StatusBar.setHidden(false);
    StatusBar.setTranslucent(false);
    setBarColor(isSpeechEdition ? colors.lighterPurple : 'white');
  }
  const reminder = REMINDERS[page];
  if (reminder) schedule(reminder);
  if (isSpeechEdition && IS_IPAD_OS) orientation.lockToLandscape();
  else if (IS_IPAD) orientation.unlockAllOrientations();
  else orientation.lockToPortrait();
}

interface DevelopmentalTestScreenProps {
  /** The page to begin with, for the speech app; the family app tells it by its address. */
  params?: { page?: string };
}

export default function DevelopmentalTestScreen({ params }: DevelopmentalTestScreenProps) {
  const asked = useAppSelector(({ navigation }) => navigation?.url.query.page);
  const test = useDevelopmentalTest(
    Edition.select({ speech: params?.page, kavuni: asked, relva: asked }) ?? 'start',
  );
  const { pages } = test;
  const { currentPage, nextPage, history, positions } = pages;
  const { width } = useWindowDimensions();

  useMadeElsewhere(test.childId, currentPage.type !== 'start' || nextPage !== undefined);

  const latest = useLatest(test);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, for the page it begins with
  useEffect(() => {
    prepareScreen(currentPage.type);
    // The app may have been left before the path was made. A skipped test makes none.
    if (currentPage.type === 'curriculum' && Object.keys(test.result?.noCounts ?? {}).length)
      prepareLearningPath(test.childId, test.result?.learningPathTags ?? {});
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      const { currentPage: page, history: left } = latest.current.pages.latest.current;
      if (!left.length) return false;
      if (!HOLDS_BACK.includes(page.type)) latest.current.goBack();
      return true;
    });
    return () => {
      back.remove();
      latest.current.finish();
    };
  }, []);

  const hasHeader = ![currentPage, nextPage].some(
    (page) => page && WITHOUT_HEADER.includes(page.type),
  );
  return (
    <View style={styles.screen} testID="developmentalTest" aria-busy={nextPage !== undefined}>
      {pages.places.map(
        (page, place) =>
          page && (
            <Animated.View
              // biome-ignore lint/suspicious/noArrayIndexKey: a place is its number
              key={place}
              style={[
                StyleSheet.absoluteFill,
                // The header comes and goes without moving what is read.
                !WITHOUT_HEADER.includes(page.type) && styles.belowHeader,
                {
                  opacity: positions[place as 0 | 1].interpolate({
                    inputRange: [-1, 0, 1],
                    outputRange: [0, 1, 0],
                  }),
                  transform: [{ translateX: Animated.multiply(positions[place as 0 | 1], width) }],
                },
              ]}
            >
              <View style={[styles.page, !WIDE.includes(page.type) && styles.narrow]}>
                {draw(page, test)}
              </View>
            </Animated.View>
          ),
      )}
      {hasHeader && (
        <DevelopmentalTestHeader
          canGoBack={history.length > 0 && currentPage.type !== 'birthday'}
          onPressBack={test.goBack}
          showProgress={history.length > 0}
          progress={test.progress}
          isSkipValid={pages.isSkipValid}
          onPressSkip={test.confirmSkip}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  belowHeader: { paddingTop: TEST_HEADER_HEIGHT },
  page: { flex: 1, alignSelf: 'center', width: '100%' },
  narrow: { maxWidth: 468 },
});
