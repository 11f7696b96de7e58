/**
 * A browser moves a view that hides its overflow when a field in it gets the focus; a phone never
 * does. Only lists that are locked may be moved, by the app: they take no touches.
 */
function keepStill({ target }: Event): void {
  if (!(target instanceof HTMLElement)) return;
  const { overflow, touchAction } = getComputedStyle(target);
  if (overflow === 'hidden' && touchAction !== 'none') target.scrollTo(0, 0);
}

document.addEventListener('scroll', keepStill, true);
