import { type Page, PageItemType } from '#messages/generated/kavuni/aac/v1/aac.ts';

/** How many touches a sentence takes from the first page on, with the home button at hand. */
export function countTouches(pages: Page[], firstPage: string, cards: string[]): number {
  const itemsOf = new Map(pages.map((page) => [page.id, Object.values(page.items)]));
  const holds = (page: string, card: string) =>
    itemsOf.get(page)?.some((item) => item.type === PageItemType.CARD && item.cardId === card);

  let reached = new Map([[firstPage, 0]]);
  for (const card of cards) {
    const walked = walk(reached, (page) => [
      firstPage,
      ...(itemsOf.get(page) ?? []).flatMap(({ link }) =>
        link && link.customAction !== 'back' ? [link.link] : [],
      ),
    ]);
    reached = new Map(
      [...walked]
        .filter(([page]) => holds(page, card))
        .map(([page, touches]) => [page, touches + 1]),
    );
  }
  return Math.min(...reached.values());
}

/** The fewest touches to every page, from those where a word may have ended. */
function walk(from: Map<string, number>, neighbours: (page: string) => string[]) {
  const touches = new Map(from);
  const open = [...from.keys()];
  for (const page of open) {
    const next = (touches.get(page) ?? 0) + 1;
    for (const neighbour of neighbours(page)) {
      if (next >= (touches.get(neighbour) ?? Number.POSITIVE_INFINITY)) continue;
      touches.set(neighbour, next);
      open.push(neighbour);
    }
  }
  return touches;
}
