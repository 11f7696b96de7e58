import { setFlowState, updateChildren } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { ageBands, bandsForAge } from './ageBands.ts';
import { rangeOf } from './ageRanges.ts';
import type { Answers } from './flowPages.ts';
import { getQuestionsForAge, getTestQuestions } from './questions.ts';
import { type DevelopmentalTestResult, prepareAdvices } from './scoring.ts';

export const DT_PREFIX = 'dt-';

/** The chosen age is no part of the child's record: this device remembers it. */
const ageKey = (childId: string) => `${childId}-test-age`;

function entriesOf({ disorders, verbal, responses }: Answers): Array<[string, string]> {
  const chosen = Object.keys(disorders).join(',');
  return [
    ...(chosen ? [['disorders', chosen] as [string, string]] : []),
    ...(verbal ? [['verbal', verbal] as [string, string]] : []),
    ...responses.flatMap(
      (response): Array<[string, string]> =>
        response ? [[`${DT_PREFIX}${response.question.id}`, response.isYes ? 'yes' : 'no']] : [],
    ),
  ];
}

/** Returns once the service has the answers. A child that has gone on meanwhile is not led back. */
async function send(child: Child, paths: string[], flowState: string): Promise<void> {
  await newAccountsApi().updateChild(child, paths);
  const { common, config } = store.getState();
  if (common.child?.id === child.id && config.flowState === flowState)
    store.dispatch(setFlowState(child.id, 'report'));
}

/**
 * Writes the answers into the child's record, here at once and at the service as soon as
 * it answers. The operation that comes back tries once more if that has failed.
 */
export function saveResponses(childId: string | undefined, answers: Answers): () => void {
  const { config } = store.getState();
  const known = childId ? findChild(childId) : undefined;
  if (!known) return () => undefined;
  const entries = entriesOf(answers);
  const answered = new Set(entries.map(([key]) => key));
  // Answers of an earlier test would be read back as if they belonged to this one.
  const outdated = Object.keys(known.childInfo).filter(
    (key) => key.startsWith(DT_PREFIX) && !answered.has(key),
  );
  const kept = Object.entries(known.childInfo).filter(([key]) => !outdated.includes(key));
  const child: Child = {
    ...known,
    childInfo: Object.fromEntries([...kept, ...entries]),
  };
  setItem(ageKey(child.id), String(answers.birthday ?? ''));
  store.dispatch(updateChildren(child));

  const paths = [...answered, ...outdated].map((key) => `child_info.${key}`);
  const attempt = () => send(child, paths, config.flowState);
  const first = attempt().then(
    () => true,
    (error) => {
      logError('developmentalTest.save', error);
      return false;
    },
  );
  return () => {
    first
      .then((isSaved) => (isSaved ? undefined : attempt()))
      .catch((error) => logError('developmentalTest.saveAgain', error));
  };
}

function ageOfAnswers(childInfo: Child['childInfo']): number | undefined {
  const { ages } = getTestQuestions();
  return ages.findLast(({ categories }) =>
    Object.values(categories).some(({ questions }) =>
      questions.some(({ id }) => Object.hasOwn(childInfo, `${DT_PREFIX}${id}`)),
    ),
  )?.min;
}

const MONTH = (365.25 * 24 * 3600) / 12;

/** Below 10 seconds the birth date is not known. */
const ageOfBirthDay = (birthDay: bigint): number | undefined =>
  birthDay < 10n ? undefined : rangeOf(Math.floor((Date.now() / 1000 - Number(birthDay)) / MONTH));

function ageOf({ id, childInfo, birthDay }: Child): number {
  const answered = ageOfAnswers(childInfo);
  const chosen = Number(getItem(ageKey(id)));
  // The latest answers may come from another device, where the child was older or younger.
  const isOfAnswers = bandsForAge(ageBands, chosen).some(({ min }) => min === answered);
  if (chosen && (answered === undefined || isOfAnswers)) return chosen;
  return answered ?? ageOfBirthDay(birthDay) ?? 0;
}

/** The result of a test that was finished earlier. */
export function savedResult(child: Child): DevelopmentalTestResult {
  const age = ageOf(child);
  const responses = getQuestionsForAge(age).map(({ category, question }) => {
    const answer = child.childInfo[`${DT_PREFIX}${question.id}`];
    return answer === undefined ? undefined : { category, question, isYes: answer === 'yes' };
  });
  return prepareAdvices(age, responses, []);
}
