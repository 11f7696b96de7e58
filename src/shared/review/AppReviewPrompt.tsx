export function AppReviewPrompt(_props: { openFeedback(): void }) {
  return null;
}
