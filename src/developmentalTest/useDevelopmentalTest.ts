import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { setDevelopmentalTestStatus } from '#app/actions.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { testApp } from './app.ts';
import {
  createCurriculum,
  isMainEdition,
  isSpeechEdition,
  prepareLearningPath,
  savesFlowState,
  setFlowState,
} from './curriculum.ts';
import { builtInDisorders, disorderKeyOf } from './disorders.ts';
import {
  type Answers,
  annotatePages,
  type FlowPage,
  noAnswers,
  progressOf,
  toggleKey,
  withQuestions,
  withResponse,
} from './flowPages.ts';
import { getQuestionsForAge, type QuestionItem } from './questions.ts';
import { savedResult, saveResponses } from './saveResponses.ts';
import { type DevelopmentalTestResult, prepareAdvices } from './scoring.ts';
import { usePageFlip } from './usePageFlip.ts';

const THERAPIST_QUESTION = 'Has your child ever been evaluated by a speech therapist?';
const TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.index_tsx';

/** Pages after the questions. If `savesFlowState`, a test that starts on one of them uses saved answers. */
const RESULT_PAGES = ['report', 'graph', 'curriculum'];

/** Pages on which a test can start. The others depend on the pages before them. */
const INITIAL_PAGES = ['start', 'birthday', ...RESULT_PAGES];

function getInitialPage(requestedPage: string): {
  page: FlowPage;
  result?: DevelopmentalTestResult;
} {
  const { child } = store.getState().common;
  const needsResult = savesFlowState && RESULT_PAGES.includes(requestedPage);
  // The report is made from saved answers, which only the main edition has.
  const isResultMissing = !child || (requestedPage === 'report' && !isMainEdition);
  if (!INITIAL_PAGES.includes(requestedPage) || (needsResult && isResultMissing))
    return { page: { type: 'start' } };
  return {
    page: { type: requestedPage } as FlowPage,
    result: needsResult && child ? savedResult(child) : undefined,
  };
}

/** The state of an open test, with the handlers for all buttons. */
export function useDevelopmentalTest(requestedPage: string) {
  const dispatch = useAppDispatch();
  const [initial] = useState(() => getInitialPage(requestedPage));
  // Save the answers for this child, even if another one is selected meanwhile.
  const [childId] = useState(() => store.getState().common.child?.id);
  const pages = usePageFlip(() => initial.page);
  // `history` changes when a page flip begins, not when it ends.
  usePageChange(pages.history);
  const [result, setResult] = useState(initial.result);
  const [isSkipped, setIsSkipped] = useState(false);
  const [allDisorders, setAllDisorders] = useState(builtInDisorders);
  const [answers, setAnswers] = useState(noAnswers);
  // A press sets an answer and opens the next page at once, before React has updated `answers`.
  const latestAnswers = useRef(answers);
  const updateAnswers = (change: Partial<Answers>) => {
    latestAnswers.current = { ...latestAnswers.current, ...change };
    setAnswers(latestAnswers.current);
  };

  const [startTime] = useState(() => Date.now());
  const flipCounts = useRef({ index: 0, pageFlipCount: 0 });
  const flipStats = () => ({
    ...flipCounts.current,
    duration: Math.round((Date.now() - startTime) / 1000),
  });

  const openPage = (page: FlowPage): boolean => {
    const { currentPage } = pages.latest.current;
    if (!pages.openPage(page)) return false;
    flipCounts.current.index++;
    flipCounts.current.pageFlipCount++;
    logEvent('app:developmentalTest:openPage', {
      currentPage: JSON.stringify(currentPage),
      ...flipStats(),
    });
    return true;
  };

  const goBack = () => {
    const { currentPage } = pages.latest.current;
    if (!pages.goBack()) return;
    flipCounts.current.index--;
    flipCounts.current.pageFlipCount++;
    logEvent('app:developmentalTest:goBack', {
      to: JSON.stringify(pages.latest.current.currentPage),
      from: JSON.stringify(currentPage),
      isChangingPage: true,
    });
  };

  const prepareResults = () => {
    const finalAnswers = latestAnswers.current;
    const history = annotatePages(pages.latest.current.history, finalAnswers);
    const newResult = prepareAdvices(finalAnswers.birthday ?? 0, finalAnswers.responses, history);
    setResult(newResult);
    logEvent('app:developmentalTest:complete', { answers: JSON.stringify(history) });
    if (isMainEdition) saveResponses(childId, finalAnswers);
    else if (savesFlowState) {
      // This edition doesn't save the answers. Prepare the learning path now, in case the app is closed
      // before the end of the test. After a restart the test continues on the page after the report.
      prepareLearningPath(childId, newResult.learningPathTags);
      setFlowState(childId, 'graph');
    }
  };

  const markCompleted = () => {
    dispatch(setDevelopmentalTestStatus('completed'));
    testApp.scheduleLeaveNotification('report');
  };

  const openNextQuestion = (previousItem?: QuestionItem) => {
    if (pages.isFlipping()) return;
    const data = latestAnswers.current.questions[previousItem ? previousItem.index + 1 : 0];
    if (data) openPage({ type: 'question', data });
    else if (isSpeechEdition) openPage({ type: 'improve' });
    else {
      prepareResults();
      openPage({ type: 'preparing' });
      markCompleted();
    }
  };

  const answerTherapist = (isYes: boolean) => {
    updateAnswers({ isTherapistAnswered: true, isTherapistYes: isYes });
    logEvent('app:developmentalTest:question:answer', { question: THERAPIST_QUESTION, isYes });
    if (isYes) openPage({ type: 'disorders' });
    else openNextQuestion();
  };

  const skipTest = () => {
    const { type, data } = pages.latest.current.currentPage;
    logEvent('app:developmentalTest:skipTest', {
      page: type,
      ...(data && { data: JSON.stringify(data) }),
      ...flipStats(),
    });
    if (!openPage({ type: 'curriculum' })) return;
    setIsSkipped(true);
    dispatch(setDevelopmentalTestStatus('skipped'));
    setFlowState(childId, 'creatingCurriculum');
  };

  return {
    childId,
    pages,
    answers,
    allDisorders,
    result,
    isSkipped,
    progress: progressOf(pages.history.length, answers.questions.length),
    openPage,
    goBack,
    updateAnswers,

    onBirthdayContinue() {
      if (pages.isFlipping()) return;
      updateAnswers(
        withQuestions(
          latestAnswers.current,
          getQuestionsForAge(latestAnswers.current.birthday ?? 0),
        ),
      );
      openPage({ type: 'verbal' });
    },

    onTherapistYes: () => answerTherapist(true),
    onTherapistNo: () => answerTherapist(false),
    onTherapistSkip() {
      updateAnswers({ isTherapistAnswered: false });
      logEvent('app:developmentalTest:question:skip', { question: THERAPIST_QUESTION });
      openNextQuestion();
    },

    toggleDisorder: (key: string) =>
      updateAnswers({ disorders: toggleKey(latestAnswers.current.disorders, key) }),
    addDisorder(text: string) {
      const key = disorderKeyOf(text);
      if (!key) return;
      setAllDisorders((labels) => new Map(labels).set(key, text));
      updateAnswers({ disorders: { ...latestAnswers.current.disorders, [key]: '1' } });
    },
    onDisordersContinue: () => openNextQuestion(),

    /**
     * `item` is the question on the pressed page, since two pages are visible during a flip. `isYes` is
     * `undefined` for "Can't Tell".
     */
    answerQuestion(item: QuestionItem, isYes?: boolean) {
      const { nextPage } = pages.latest.current;
      // The last question is sliding out, and the result has already been calculated.
      if (nextPage?.type === 'preparing') return;
      // The second tap of a double tap was meant for the previous question.
      if (isYes === undefined && nextPage?.data === item) return;
      updateAnswers(withResponse(latestAnswers.current, item, isYes));
      const { question } = item.question;
      if (isYes === undefined) logEvent('app:developmentalTest:question:skip', { question });
      else logEvent('app:developmentalTest:question:answer', { question, isYes });
      openNextQuestion(item);
    },

    toggleSound: (key: string) =>
      updateAnswers({ sounds: toggleKey(latestAnswers.current.sounds, key) }),
    onImproveContinue() {
      // Open the next page first: `prepareResults` finds the sounds only if this page is in the history.
      if (!openPage({ type: 'preparing' })) return;
      prepareResults();
      markCompleted();
    },

    openGoal: () => openPage({ type: 'goal' }),
    openGraph() {
      if (pages.isFlipping()) return;
      setFlowState(childId, 'graph');
      openPage({ type: 'graph' });
      testApp.scheduleLeaveNotification('graph');
    },
    openCreateCurriculum() {
      if (pages.isFlipping()) return;
      // First save the flow state "creatingCurriculum". In the family app, the curriculum page finishes
      // at once in landscape, and saves "curriculumCreated", which must stay.
      createCurriculum(childId, result?.learningPathTags ?? {});
      openPage({ type: 'curriculum' });
    },

    confirmSkip() {
      Alert.alert(
        t(`${TEXT_PREFIX}.arenTYouCurious`),
        t(
          `${TEXT_PREFIX}.mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild`,
        ),
        [
          { text: t(`${TEXT_PREFIX}.cancel`), style: 'cancel' },
          { text: t(`${TEXT_PREFIX}.skipAnyway`), style: 'destructive', onPress: skipTest },
        ],
        { cancelable: false },
      );
    },
  };
}
