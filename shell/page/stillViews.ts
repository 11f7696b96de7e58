/**
 * When a field gets the focus, a browser may scroll the views around it, even those with `overflow: hidden`.
 * A phone doesn't, so this scrolls them back. Lists with disabled scrolling have the same style, but the app
 * may scroll them: they are recognised by `getScrollResponder`. Views styled with `StyleSheet.create` don't
 * need this, since `styleSheet.ts` makes them unscrollable.
 */
function undoScroll({ target }: Event): void {
  if (!(target instanceof HTMLElement) || 'getScrollResponder' in target) return;
  if (getComputedStyle(target).overflow === 'hidden') target.scrollTo(0, 0);
}

document.addEventListener('scroll', undoScroll, true);
