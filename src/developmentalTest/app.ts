import { FlowNotifications } from '#progress/reminders/flow.ts';

/** Functions that differ between the apps with this test. The speech app sets its own with `connectTest`. */
interface TestApp {
  /** Sets the notification that appears if the parent leaves the app at the step `kind`. */
  scheduleLeaveNotification(kind: string): void;
  /** Removes that notification when the test is finished. */
  clearLeaveNotification?(): void;
  /** Chooses the exercises that the child can skip, by the tags of the test's result. */
  prepareStages?(tags: Readonly<Record<string, number>>): void;
  /** Saves the daily practice goal. Only the speech app has a page for it. */
  saveGoal?(seconds: number): void;
}

export let testApp: TestApp = {
  scheduleLeaveNotification: (kind) => FlowNotifications.schedule(kind),
};

export function connectTest(app: TestApp): void {
  testApp = app;
}
