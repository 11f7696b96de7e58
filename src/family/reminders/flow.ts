/** Reminders to go on with the step of the journey that the family has reached. */
export const FlowNotifications = {
  schedule(_flowState: string): void {},
  /** Cancels the pending ones. */
  clear(): void {},
};

export const ScheduledFlowNotifications = {
  /** Tells analytics which of the scheduled reminders have been shown since the last check. */
  async checkSentNotifications(_force = false): Promise<void> {},
  async clearNotifications(): Promise<void> {},
};
