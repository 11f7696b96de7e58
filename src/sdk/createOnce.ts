import { refuseAnswer } from './refuseAnswer.ts';

interface Creation<Request, Item> {
  /** Those that the app knows of. */
  known(): readonly Item[];
  /** Those that the service has. */
  list(): Promise<readonly Item[]>;
  idOf(item: Item): string;
  create(request: Request): Promise<Item>;
  isMadeOf(item: Item, request: Request): boolean;
  /** Gives what the first try has made the values of a later one. */
  change(item: Item, request: Request): Promise<Item>;
}

/** Makes one item, however often it is asked: a failure may mean that only the answer was lost. */
export function createOnce<Request, Item>({
  known,
  list,
  idOf,
  create,
  isMadeOf,
  change,
}: Creation<Request, Item>): (request: Request) => Promise<Item> {
  let last: { request: Request; before: Set<string> } | undefined;
  let madeId: string | undefined;
  return async (request) => {
    if (last) {
      const { request: lastRequest, before } = last;
      const items = await list();
      if (before.size && !items.length) refuseAnswer('the list lacks those that were there');
      const made =
        items.find((item) => idOf(item) === madeId) ??
        items.find((item) => !before.has(idOf(item)) && isMadeOf(item, lastRequest));
      if (made) {
        // A change whose answer is lost may leave it unlike either request.
        madeId = idOf(made);
        return isMadeOf(made, request) ? made : change(made, request);
      }
    }
    last = { request, before: new Set(known().map(idOf)) };
    return create(request);
  };
}
