import { updateChildren } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState } from '#children/flowState.ts';
import { registerSender } from '#common/waiting.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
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

/** The answers of a finished test that the service does not have yet. */
interface Unsent {
  paths: string[];
  childInfo: Child['childInfo'];
  /**
   * The answers that the service may hold unless a later test was made on another device. Earlier
   * versions did not keep them.
   */
  held?: string[];
}

/** All answers of a record, to be compared. */
const testOf = (childInfo: Child['childInfo']): string =>
  JSON.stringify(
    Object.entries(childInfo)
      .filter(
        ([key, value]) =>
          value && (key.startsWith(DT_PREFIX) || key === 'disorders' || key === 'verbal'),
      )
      .sort(),
  );

const kept = keptByChild<Unsent>('unsent-test');

const forget = (childId: string): void => kept.set(childId, undefined);

async function sendOf(childId: string, justKept: ReadonlySet<string>): Promise<void> {
  const unsent = kept.get(childId);
  if (!unsent) return;
  const { paths, childInfo, held } = unsent;
  const api = newAccountsApi();
  try {
    const found = justKept.has(childId) ? undefined : await api.child(childId, undefined, false);
    const isOutdated = found && held && !held.includes(testOf(found.childInfo));
    if (!isOutdated) await api.updateChild({ id: childId, childInfo }, paths);
  } catch (error) {
    logError('developmentalTest.save', error);
    throw error;
  }
  // The test may have been made once more in the meantime.
  if (JSON.stringify(kept.get(childId)) === JSON.stringify(unsent)) forget(childId);
}

/** Tells the service of every finished test that it has not heard of. */
export const sendAnswers = registerSender({
  owners: kept.children,
  send: sendOf,
  giveUp: forget,
});

/**
 * Writes the answers into the child's record, here at once and at the service as soon as it can be
 * reached, if need be at a later start.
 */
export function saveResponses(childId: string | undefined, answers: Answers): void {
  const known = childId ? findChild(childId) : undefined;
  if (!known) return;
  const entries = entriesOf(answers);
  const answered = new Set(entries.map(([key]) => key));
  const { id } = known;
  const waiting = kept.get(id);
  // Answers of an earlier test would be read back as if they belonged to this one. The service may
  // hold some that this device no longer does.
  const unsure = waiting?.paths.map((path) => path.replace('child_info.', '')) ?? [];
  const outdated = [...new Set([...Object.keys(known.childInfo), ...unsure])].filter(
    (key) => key.startsWith(DT_PREFIX) && !answered.has(key),
  );
  const others = Object.entries(known.childInfo).filter(([key]) => !outdated.includes(key));
  const childInfo = Object.fromEntries([...others, ...entries]);
  const held = waiting ? waiting.held : [testOf(known.childInfo)];
  setItem(ageKey(id), String(answers.birthday ?? ''));
  kept.set(id, {
    paths: [...answered, ...outdated].map((key) => `child_info.${key}`),
    childInfo: Object.fromEntries(entries),
    held: held && [...held, testOf(childInfo)],
  });
  store.dispatch(updateChildren({ ...known, childInfo }));
  changeFlowState(id, 'report');
  sendAnswers(id);
}

/** The service's record may have come since, without the answers that it does not have yet. */
function withUnsent({ id, childInfo }: Child): Child['childInfo'] {
  const unsent = kept.get(id);
  if (!unsent) return childInfo;
  const others = Object.entries(childInfo).filter(
    ([key]) => !unsent.paths.includes(`child_info.${key}`),
  );
  return { ...Object.fromEntries(others), ...unsent.childInfo };
}

function ageOfAnswers(childInfo: Child['childInfo']): number | undefined {
  const { ages } = getTestQuestions();
  return ages.findLast(({ categories }) =>
    Object.values(categories).some(({ questions }) =>
      questions.some(({ id }) => childInfo[`${DT_PREFIX}${id}`]),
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
  const childInfo = withUnsent(child);
  const age = ageOf({ ...child, childInfo });
  const responses = getQuestionsForAge(age).map(({ category, question }) => {
    const answer = childInfo[`${DT_PREFIX}${question.id}`];
    return answer ? { category, question, isYes: answer === 'yes' } : undefined;
  });
  return prepareAdvices(age, responses, []);
}
