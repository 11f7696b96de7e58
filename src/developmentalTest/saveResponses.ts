import { updateChildren } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState } from '#children/flowState.ts';
import { registerSender } from '#common/unsentData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';
import { ageBands, bandsForAge } from './ageBands.ts';
import { rangeEndOf } from './ageRanges.ts';
import type { Answers } from './flowPages.ts';
import { getQuestionsForAge, getTestQuestions } from './questions.ts';
import { type DevelopmentalTestResult, prepareAdvices } from './scoring.ts';

export const DT_PREFIX = 'dt-';

/** Storage key of the chosen age, which is saved only on this device, not in the child's record. */
const ageKey = (childId: string) => `${childId}-test-age`;

/** Returns the answers as the child's record contains them. */
function answersToChildInfo({ disorders, verbal, responses }: Answers): Child['childInfo'] {
  const childInfo: Child['childInfo'] = {};
  const disorderKeys = Object.keys(disorders).join(',');
  if (disorderKeys) childInfo.disorders = disorderKeys;
  if (verbal) childInfo.verbal = verbal;
  for (const response of responses)
    if (response) childInfo[`${DT_PREFIX}${response.question.id}`] = response.isYes ? 'yes' : 'no';
  return childInfo;
}

/** Answers of a finished test that the service may not have received yet. */
interface UnsentTest {
  paths: string[];
  childInfo: Child['childInfo'];
  /**
   * Snapshots of the child's answers before the unsent test and after each save since then. The
   * service may have any of these, since a request that failed here may have arrived. If it has
   * other answers, another device has sent a later test.
   */
  held: string[];
}

/** Returns a record's answers as one string, to compare records. */
const answersSnapshot = (childInfo: Child['childInfo']): string =>
  JSON.stringify(
    Object.entries(childInfo)
      .filter(
        ([key, value]) =>
          value && (key.startsWith(DT_PREFIX) || key === 'disorders' || key === 'verbal'),
      )
      .sort(),
  );

const unsentTests = createJsonStore<UnsentTest>('unsent-test');

const deleteUnsent = (childId: string): void => unsentTests.set(childId, undefined);

async function sendUnsent(childId: string, justSaved: ReadonlySet<string>): Promise<void> {
  const unsent = unsentTests.get(childId);
  if (!unsent) return;
  const { paths, childInfo, held } = unsent;
  const api = newAccountsApi();
  try {
    const serviceChild = justSaved.has(childId)
      ? undefined
      : await api.child(childId, undefined, false);
    const isOutdated = serviceChild && !held.includes(answersSnapshot(serviceChild.childInfo));
    if (!isOutdated) await api.updateChild({ id: childId, childInfo }, paths);
  } catch (error) {
    logError('developmentalTest.save', error);
    throw error;
  }
  // Keep answers that were saved during the request: they are still unsent.
  if (JSON.stringify(unsentTests.get(childId)) === JSON.stringify(unsent)) deleteUnsent(childId);
}

export const sendAnswers = registerSender({
  owners: unsentTests.getIds,
  send: sendUnsent,
  giveUp: deleteUnsent,
});

/** Saves the answers in the child's record on this device, and sends them to the service when possible. */
export function saveResponses(childId: string | undefined, answers: Answers): void {
  const child = childId ? findChild(childId) : undefined;
  if (!child) return;
  const newAnswers = answersToChildInfo(answers);
  const { id } = child;
  const unsent = unsentTests.get(id);
  // Delete earlier answers that this test has not replaced, or they would count in its result. The
  // service may still have some that this device's record no longer has.
  const unsentKeys = unsent?.paths.map((path) => path.replace('child_info.', '')) ?? [];
  const outdatedKeys = [...new Set([...Object.keys(child.childInfo), ...unsentKeys])].filter(
    (key) => key.startsWith(DT_PREFIX) && !newAnswers[key],
  );
  const childInfo = { ...child.childInfo, ...newAnswers };
  for (const key of outdatedKeys) delete childInfo[key];
  const knownAnswers = unsent?.held ?? [answersSnapshot(child.childInfo)];
  setItem(ageKey(id), String(answers.birthday ?? ''));
  unsentTests.set(id, {
    paths: [...Object.keys(newAnswers), ...outdatedKeys].map((key) => `child_info.${key}`),
    childInfo: newAnswers,
    held: [...knownAnswers, answersSnapshot(childInfo)],
  });
  store.dispatch(updateChildren({ ...child, childInfo }));
  changeFlowState(id, 'report');
  sendAnswers(id);
}

/** Adds the unsent answers, since a record loaded from the service lacks them. */
function withUnsent({ id, childInfo }: Child): Child['childInfo'] {
  const unsent = unsentTests.get(id);
  if (!unsent) return childInfo;
  const otherEntries = Object.entries(childInfo).filter(
    ([key]) => !unsent.paths.includes(`child_info.${key}`),
  );
  return { ...Object.fromEntries(otherEntries), ...unsent.childInfo };
}

function ageFromAnswers(childInfo: Child['childInfo']): number | undefined {
  const { ages } = getTestQuestions();
  return ages.findLast(({ categories }) =>
    Object.values(categories).some(({ questions }) =>
      questions.some(({ id }) => childInfo[`${DT_PREFIX}${id}`]),
    ),
  )?.min;
}

const MONTH_SECONDS = (365.25 * 24 * 3600) / 12;

/** Values below 10 mean that the birth date is unknown. */
const ageFromBirthDay = (birthDay: bigint): number | undefined =>
  birthDay < 10n
    ? undefined
    : rangeEndOf(Math.floor((Date.now() / 1000 - Number(birthDay)) / MONTH_SECONDS));

function testAgeOf({ id, childInfo, birthDay }: Child): number {
  const answeredAge = ageFromAnswers(childInfo);
  const chosenAge = Number(getItem(ageKey(id)));
  // The answers may be from a test on another device, where the parent chose another age.
  const matchesAnswers = bandsForAge(ageBands, chosenAge).some(({ min }) => min === answeredAge);
  if (chosenAge && (answeredAge === undefined || matchesAnswers)) return chosenAge;
  return answeredAge ?? ageFromBirthDay(birthDay) ?? 0;
}

export function savedResult(child: Child): DevelopmentalTestResult {
  const childInfo = withUnsent(child);
  const age = testAgeOf({ ...child, childInfo });
  const responses = getQuestionsForAge(age).map(({ category, question }) => {
    const answer = childInfo[`${DT_PREFIX}${question.id}`];
    return answer ? { category, question, isYes: answer === 'yes' } : undefined;
  });
  return prepareAdvices(age, responses, []);
}
