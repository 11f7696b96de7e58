import { type Page, PageItemType } from '#messages/generated/kavuni/aac/v1/aac.ts';

/** Returns the fewest touches for a sentence, from the first page. Every page has a home button. */
export function countTouches(pages: Page[], firstPage: string, cards: string[]): number {
  const itemsByPage = new Map(pages.map((page) => [page.id, Object.values(page.items)]));
  const hasCard = (page: string, card: string) =>
    itemsByPage.get(page)?.some((item) => item.type === PageItemType.CARD && item.cardId === card);

  let touchesByPage = new Map([[firstPage, 0]]);
  for (const card of cards) {
    const touchesToPages = countTouchesToPages(touchesByPage, (page) => [
      firstPage,
      ...(itemsByPage.get(page) ?? []).flatMap(({ link }) =>
        link && link.customAction !== 'back' ? [link.link] : [],
      ),
    ]);
    touchesByPage = new Map(
      [...touchesToPages]
        .filter(([page]) => hasCard(page, card))
        .map(([page, touches]) => [page, touches + 1]),
    );
  }
  return Math.min(...touchesByPage.values());
}

/** Returns the fewest touches to every page. `startPages` has the touches needed so far. */
function countTouchesToPages(
  startPages: Map<string, number>,
  linkedPages: (page: string) => string[],
) {
  const touches = new Map(startPages);
  const queue = [...startPages.keys()];
  for (const page of queue) {
    const nextTouches = (touches.get(page) ?? 0) + 1;
    for (const linkedPage of linkedPages(page)) {
      if (nextTouches >= (touches.get(linkedPage) ?? Number.POSITIVE_INFINITY)) continue;
      touches.set(linkedPage, nextTouches);
      queue.push(linkedPage);
    }
  }
  return touches;
}
