/** The support form, open while `common.feedbackOpen` is set. */
export function GlobalSupportModal() {
  return null;
}
