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
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { orientation } from '#sdk/native/orientation.ts';
import { testApp } from './app.ts';
import {
  DevelopmentalTestHeader,
  TEST_HEADER_HEIGHT,
} from './components/DevelopmentalTestHeader.tsx';
import { isSpeechEdition, openCatalog, prepareLearningPath } from './curriculum.ts';
import type { FlowPage } from './flowPages.ts';
import { sendAnswers } from './saveResponses.ts';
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
import { useLeaveIfFinishedElsewhere } from './useLeaveIfFinishedElsewhere.ts';

type Test = ReturnType<typeof useDevelopmentalTest>;
type PageType = FlowPage['type'];

const PAGES_WITHOUT_HEADER: readonly PageType[] = [
  'preparing',
  'report',
  'goal',
  'graph',
  'curriculum',
];
const WIDE_PAGES: readonly PageType[] = ['report', 'graph', 'curriculum', 'improve'];
const PAGES_WITHOUT_BACK: readonly PageType[] = ['preparing', 'report', 'curriculum'];

/** Notifications for parents who leave the app, by the page on which the test starts. */
const LEAVE_NOTIFICATIONS: Partial<Record<PageType, string>> = {
  start: 'developmentalTest',
  report: 'report',
  curriculum: 'creatingCurriculum',
  graph: 'graph',
};

function renderPage(page: FlowPage, test: Test): ReactNode {
  const { answers, updateAnswers, openPage, result } = test;
  const hasAdvice = result?.testResult !== undefined;
  switch (page.type) {
    case 'start':
      return <StartPage changePage={(next) => () => openPage(next)} />;
    case 'birthday':
      return (
        <BirthdayPage
          birthday={answers.birthday}
          setBirthday={(birthday) => updateAnswers({ birthday })}
          onContinue={test.onBirthdayContinue}
        />
      );
    case 'verbal':
      return (
        <VerbalPage
          verbal={answers.verbal}
          setVerbal={(verbal) => updateAnswers({ verbal })}
          openPage={openPage}
        />
      );
    case 'words':
      return (
        <WordsPage
          words={answers.words}
          setWords={(words) => updateAnswers({ words })}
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
  const notification = LEAVE_NOTIFICATIONS[page];
  if (notification) testApp.scheduleLeaveNotification(notification);
  if (isSpeechEdition && IS_IPAD_OS) orientation.lockToLandscape();
  else if (IS_IPAD) orientation.unlockAllOrientations();
  else orientation.lockToPortrait();
}

interface DevelopmentalTestScreenProps {
  /** The first page, in the speech app. The family app has it in the URL. */
  params?: { page?: string };
}

export default function DevelopmentalTestScreen({ params }: DevelopmentalTestScreenProps) {
  const pageInUrl = useAppSelector(({ navigation }) => navigation?.url.query.page);
  const test = useDevelopmentalTest(
    Edition.select({ speech: params?.page, kavuni: pageInUrl, relva: pageInUrl }) ?? 'start',
  );
  const { pages } = test;
  const { currentPage, nextPage, history, positions } = pages;
  const { width } = useWindowDimensions();

  useLeaveIfFinishedElsewhere(test.childId, currentPage.type !== 'start' || nextPage !== undefined);

  const latestTest = useLatest(test);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once, for the first page
  useEffect(() => {
    prepareScreen(currentPage.type);
    // The app may have been closed before it prepared the learning path. Without saved answers, as after
    // a skipped test, there is nothing to prepare it from.
    if (currentPage.type === 'curriculum' && Object.keys(test.result?.noCounts ?? {}).length)
      prepareLearningPath(test.childId, test.result?.learningPathTags ?? {});
    const backHandler = BackHandler.addEventListener('hardwareBackPress', () => {
      const { currentPage: page, history: previousPages } = latestTest.current.pages.latest.current;
      if (!previousPages.length) return false;
      if (!PAGES_WITHOUT_BACK.includes(page.type)) latestTest.current.goBack();
      return true;
    });
    return () => {
      backHandler.remove();
      // Retry a failed upload now. The next regular retry may be a minute away, and the app closed by then.
      sendAnswers();
    };
  }, []);

  const hasHeader = ![currentPage, nextPage].some(
    (page) => page && PAGES_WITHOUT_HEADER.includes(page.type),
  );
  return (
    <View style={styles.screen} testID="developmentalTest" aria-busy={nextPage !== undefined}>
      {pages.slots.map(
        (page, slot) =>
          page && (
            <Animated.View
              // biome-ignore lint/suspicious/noArrayIndexKey: the two slots never change places
              key={slot}
              style={[
                StyleSheet.absoluteFill,
                // Leave room for the header even while it is hidden, or the page would jump.
                !PAGES_WITHOUT_HEADER.includes(page.type) && styles.belowHeader,
                {
                  opacity: positions[slot as 0 | 1].interpolate({
                    inputRange: [-1, 0, 1],
                    outputRange: [0, 1, 0],
                  }),
                  transform: [{ translateX: Animated.multiply(positions[slot as 0 | 1], width) }],
                },
              ]}
            >
              <View style={[styles.page, !WIDE_PAGES.includes(page.type) && styles.narrow]}>
                {renderPage(page, test)}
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
