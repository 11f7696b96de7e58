import { uuid } from '#sdk/uuid.ts';
import { event } from './events.ts';

let sessionId = '';
const loggedSteps = new Set<string>();

function logStep(
  step: string,
  position: string | number,
  phase: 'start' | 'end',
  eventName: string,
) {
  sessionId ||= uuid();
  const key = `${step}-${position}-${phase}`;
  if (loggedSteps.has(key)) return;
  loggedSteps.add(key);
  event(eventName, { session: sessionId, step, position });
}

/** Logs each step only once per run of the app. */
export const logTutorialStepStart = (step: string, position: string | number): void =>
  logStep(step, position, 'start', 'tutorial:stepstart');

export const logTutorialStepComplete = (step: string, position: string | number): void =>
  logStep(step, position, 'end', 'tutorial:stepcomplete');

export const logTutorialComplete = (): void => event('tutorial:complete', { session: sessionId });
