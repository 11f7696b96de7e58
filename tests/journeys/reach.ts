import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

/** A press on any descendant of these elements presses the element. */
const PRESSABLE = 'a, button, label, [role=button], [role=link]';

/**
 * Returns an empty string if the middle of the element can be pressed. If it is covered or outside of the
 * window, scrolls the element to the middle for the next attempt.
 */
function describeObstacle(element: Element, pressable: string): string {
  // A link in a text may wrap into several boxes: use the first one
  const [box] = element.getClientRects();
  if (!box) return 'it is not displayed';
  const onTop = document.elementFromPoint(box.x + box.width / 2, box.y + box.height / 2);
  if ((element.closest(pressable) ?? element).contains(onTop)) return '';
  element.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
  const container = onTop?.closest('[data-testid], [aria-label]') ?? onTop;
  return container
    ? `it is covered by ${(container.cloneNode() as Element).outerHTML}`
    : 'it is outside of the window';
}

let isPatched = false;

/**
 * Makes Playwright's `click`, `hover` and `tap` wait until the middle of the element is not covered.
 * Playwright itself scrolls a covered element until it seems free. On a busy machine the page may
 * scroll back before the press, which then hits the element on top.
 */
export function patchPresses(locator: Locator): void {
  if (isPatched) return;
  isPatched = true;
  const prototype = Object.getPrototypeOf(locator) as Locator;
  for (const action of ['click', 'hover', 'tap'] as const) {
    const performAction = prototype[action] as (
      this: Locator,
      options?: { force?: boolean },
    ) => Promise<void>;
    prototype[action] = async function (this: Locator, options?: { force?: boolean }) {
      const getObstacle = () => this.evaluate(describeObstacle, PRESSABLE);
      if (!options?.force)
        await expect.poll(getObstacle, { message: `${action} ${this}` }).toBe('');
      await performAction.call(this, options);
    };
  }
}
