import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { setDevelopmentalTestStatus } from '#app/actions.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import {
  createCurriculum,
  isMainEdition,
  isSpeechEdition,
  keepsFlowState,
  prepareLearningPath,
  schedule,
  setFlowState,
} from './curriculum.ts';
import { builtInDisorders, keyOf } from './disorders.ts';
import {
  type Answers,
  annotate,
  type FlowPage,
  noAnswers,
  progressOf,
  toggle,
  withQuestions,
  withResponse,
} from './flowPages.ts';
import { getQuestionsForAge, type QuestionItem } from './questions.ts';
import { savedResult, saveResponses, sendAnswers } from './saveResponses.ts';
import { type DevelopmentalTestResult, prepareAdvices } from './scoring.ts';
import { usePageFlip } from './usePageFlip.ts';

const THERAPIST_QUESTION = 'Has your child ever been evaluated by a speech therapist?';
const INDEX = 'kavuni.speech.pages.developmentalTest.index_tsx';

/** Pages that need the result of a test that an earlier run of the app has finished. */
const AFTER_TEST = ['report', 'graph', 'curriculum'];

/** The others go on from answers that were given before them. */
const BEGINNINGS = ['start', 'birthday', ...AFTER_TEST];

function begin(wanted: string): { page: FlowPage; result?: DevelopmentalTestResult } {
  const { child } = store.getState().common;
  const needsResult = keepsFlowState && AFTER_TEST.includes(wanted);
  // A report needs the answers, which only the main edition keeps.
  const isLost = !child || (wanted === 'report' && !isMainEdition);
  if (!BEGINNINGS.includes(wanted) || (needsResult && isLost)) return { page: { type: 'start' } };
  return {
    page: { type: wanted } as FlowPage,
    result: needsResult && child ? savedResult(child) : undefined,
  };
}

/** One run of the test: every answer, its pages in their order, and what each press does. */
export function useDevelopmentalTest(wantedPage: string) {
  const dispatch = useAppDispatch();
  const [beginning] = useState(() => begin(wantedPage));
  // Whoever is selected later, the answers are about this child.
  const [childId] = useState(() => store.getState().common.child?.id);
  const pages = usePageFlip(() => beginning.page);
  // Changes as soon as a flip begins
  usePageChange(pages.history);
  const [result, setResult] = useState(beginning.result);
  const [isSkipped, setIsSkipped] = useState(false);
  const [allDisorders, setAllDisorders] = useState(builtInDisorders);
  const [answers, setAnswers] = useState(noAnswers);
  // A press records an answer and goes on at once: what follows must know of it.
  const latest = useRef(answers);
  const answer = (change: Partial<Answers>) => {
    latest.current = { ...latest.current, ...change };
    setAnswers(latest.current);
  };

  const [startTime] = useState(() => Date.now());
  const moves = useRef({ index: 0, pageFlipCount: 0 });
  const visit = () => ({
    ...moves.current,
    duration: Math.round((Date.now() - startTime) / 1000),
  });

  const openPage = (page: FlowPage): boolean => {
    const { currentPage } = pages.latest.current;
    if (!pages.open(page)) return false;
    moves.current.index++;
    moves.current.pageFlipCount++;
    logEvent('app:developmentalTest:openPage', {
      currentPage: JSON.stringify(currentPage),
      ...visit(),
    });
    return true;
  };

  const goBack = () => {
    const { currentPage } = pages.latest.current;
    if (!pages.goBack()) return;
    moves.current.index--;
    moves.current.pageFlipCount++;
    logEvent('app:developmentalTest:goBack', {
      to: JSON.stringify(pages.latest.current.currentPage),
      from: JSON.stringify(currentPage),
      isChangingPage: true,
    });
  };

  const prepareResults = () => {
    const given = latest.current;
    const history = annotate(pages.latest.current.history, given);
    const found = prepareAdvices(given.birthday ?? 0, given.responses, history);
    setResult(found);
    logEvent('app:developmentalTest:complete', { answers: JSON.stringify(history) });
    if (isMainEdition) saveResponses(childId, given);
    else if (keepsFlowState) {
      // The answers are gone when the app is left: the path is made of them now, and what comes after
      // the report can be opened again.
      prepareLearningPath(childId, found.learningPathTags);
      setFlowState(childId, 'graph');
    }
  };

  const complete = () => {
    dispatch(setDevelopmentalTestStatus('completed'));
    schedule('report');
  };

  const openNextQuestion = (last?: QuestionItem) => {
    if (pages.isTurning()) return;
    const data = latest.current.questions[last ? last.index + 1 : 0];
    if (data) openPage({ type: 'question', data });
    else if (isSpeechEdition) openPage({ type: 'improve' });
    else {
      prepareResults();
      openPage({ type: 'preparing' });
      complete();
    }
  };

  const answerTherapist = (isYes: boolean) => {
    answer({ isTherapistAnswered: true, isTherapistYes: isYes });
    logEvent('app:developmentalTest:question:answer', { question: THERAPIST_QUESTION, isYes });
    if (isYes) openPage({ type: 'disorders' });
    else openNextQuestion();
  };

  const skipTest = () => {
    const { type, data } = pages.latest.current.currentPage;
    logEvent('app:developmentalTest:skipTest', {
      page: type,
      ...(data && { data: JSON.stringify(data) }),
      ...visit(),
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
    answer,

    onBirthdayContinue() {
      if (pages.isTurning()) return;
      answer(withQuestions(latest.current, getQuestionsForAge(latest.current.birthday ?? 0)));
      openPage({ type: 'verbal' });
    },

    onTherapistYes: () => answerTherapist(true),
    onTherapistNo: () => answerTherapist(false),
    onTherapistSkip() {
      answer({ isTherapistAnswered: false });
      logEvent('app:developmentalTest:question:skip', { question: THERAPIST_QUESTION });
      openNextQuestion();
    },

    toggleDisorder: (key: string) => answer({ disorders: toggle(latest.current.disorders, key) }),
    addDisorder(text: string) {
      const key = keyOf(text);
      if (!key) return;
      setAllDisorders((known) => new Map(known).set(key, text));
      answer({ disorders: { ...latest.current.disorders, [key]: '1' } });
    },
    onDisordersContinue: () => openNextQuestion(),

    /**
     * The question comes from the page that was pressed: during a flip there are two. "Can't Tell" is
     * no answer.
     */
    answerQuestion(item: QuestionItem, isYes?: boolean) {
      const { nextPage } = pages.latest.current;
      // The answers have been counted: the last question is already on its way out.
      if (nextPage?.type === 'preparing') return;
      // The second tap of two was meant for the question before.
      if (isYes === undefined && nextPage?.data === item) return;
      answer(withResponse(latest.current, item, isYes));
      const { question } = item.question;
      if (isYes === undefined) logEvent('app:developmentalTest:question:skip', { question });
      else logEvent('app:developmentalTest:question:answer', { question, isYes });
      openNextQuestion(item);
    },

    toggleSound: (key: string) => answer({ sounds: toggle(latest.current.sounds, key) }),
    onImproveContinue() {
      // First the page, so that the sounds are among the answers of the pages left.
      if (!openPage({ type: 'preparing' })) return;
      prepareResults();
      complete();
    },

    openGoal: () => openPage({ type: 'goal' }),
    openGraph() {
      if (pages.isTurning()) return;
      setFlowState(childId, 'graph');
      openPage({ type: 'graph' });
      schedule('graph');
    },
    openCreateCurriculum() {
      if (pages.isTurning()) return;
      // On a lying device the page is over as soon as it opens, and writes the last state.
      createCurriculum(childId, result?.learningPathTags ?? {});
      openPage({ type: 'curriculum' });
    },

    confirmSkip() {
      Alert.alert(
        t(`${INDEX}.arenTYouCurious`),
        t(`${INDEX}.mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild`),
        [
          { text: t(`${INDEX}.cancel`), style: 'cancel' },
          { text: t(`${INDEX}.skipAnyway`), style: 'destructive', onPress: skipTest },
        ],
        { cancelable: false },
      );
    },

    /** When the test is left. */
    finish: sendAnswers,
  };
}
