import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

/** A touch of what lies in one of these is a touch of the whole. */
const WHOLE = 'a, button, label, [role=button], [role=link]';

/** What keeps a finger from an element's middle; an empty text when nothing does. */
function obstacle(element: Element, whole: string): string {
  // A link in a text may stand in two lines; its first one counts.
  const [place] = element.getClientRects();
  if (!place) return 'it is hidden';
  const onTop = document.elementFromPoint(place.x + place.width / 2, place.y + place.height / 2);
  if ((element.closest(whole) ?? element).contains(onTop)) return '';
  element.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
  const named = onTop?.closest('[data-testid], [aria-label]') ?? onTop;
  return named ? `it lies under ${(named.cloneNode() as Element).outerHTML}` : 'it is not in sight';
}

let isWatched = false;

/**
 * From now on whatever is pressed must be where a finger finds it. By itself the browser's driver
 * shifts what is covered about until it looks free, and the press goes to what covers it once the
 * page has shifted it back, as it does now and then on a busy machine.
 */
export function pressOnlyWhatIsInReach(any: Locator): void {
  if (isWatched) return;
  isWatched = true;
  const driver = Object.getPrototypeOf(any) as Locator;
  for (const way of ['click', 'hover', 'tap'] as const) {
    const press = driver[way] as (this: Locator, options?: { force?: boolean }) => Promise<void>;
    driver[way] = async function (this: Locator, options?: { force?: boolean }) {
      const isFree = () => this.evaluate(obstacle, WHOLE);
      if (!options?.force) await expect.poll(isFree, { message: `${way} ${this}` }).toBe('');
      await press.call(this, options);
    };
  }
}
