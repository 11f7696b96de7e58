import { FlowNotifications } from '#progress/reminders/flow.ts';

/** What the test does differently in the app that opens it. */
export interface TestApp {
  /** Plans the notice shown when the app is left on this page. */
  schedule(kind: string): void;
  /** Takes the notice back when the test is over. */
  endNotice?(): void;
  /** Lets the child begin its stages where the tags say. */
  prepareStages?(tags: Readonly<Record<string, number>>): void;
  /** Seconds of practice a day; the goal page belongs to apps that have this. */
  saveGoal?(seconds: number): void;
}

export let testApp: TestApp = { schedule: (kind) => FlowNotifications.schedule(kind) };

export function connectTest(app: TestApp): void {
  testApp = app;
}
