/**
 * A browser moves a view that hides its overflow when a field in it gets the focus; a phone never
 * does. Lists that are locked look the same, but the app may move them: they know their responder.
 * Styles that the app creates clip instead (`styleSheet.ts`); this is left for all others.
 */
function keepStill({ target }: Event): void {
  if (!(target instanceof HTMLElement) || 'getScrollResponder' in target) return;
  if (getComputedStyle(target).overflow === 'hidden') target.scrollTo(0, 0);
}

document.addEventListener('scroll', keepStill, true);
