/** The notice that this app shows when it is left on the way to the first exercise. */
export const FlowNotifications = {
  schedule(_kind: string): void {},
};
