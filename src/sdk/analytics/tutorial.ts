import { uuid } from '#sdk/uuid.ts';
import { event } from './events.ts';

let session = '';
const logged = new Set<string>();

function logStep(step: string, position: string | number, end: 'start' | 'end', name: string) {
  session ||= uuid();
  const key = `${step}-${position}-${end}`;
  if (logged.has(key)) return;
  logged.add(key);
  event(name, { session, step, position });
}

/** Each step is told once in a run of the app. */
export const logTutorialStepStart = (step: string, position: string | number): void =>
  logStep(step, position, 'start', 'tutorial:stepstart');

export const logTutorialStepComplete = (step: string, position: string | number): void =>
  logStep(step, position, 'end', 'tutorial:stepcomplete');

export const logTutorialComplete = (): void => event('tutorial:complete', { session });
