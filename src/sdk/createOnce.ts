import { refuseAnswer } from './refuseAnswer.ts';

interface Creation<Request, Item> {
  /** Items that the app has loaded. */
  known(): readonly Item[];
  /** Requests all items from the service. */
  list(): Promise<readonly Item[]>;
  idOf(item: Item): string;
  create(request: Request): Promise<Item>;
  isMadeOf(item: Item, request: Request): boolean;
  /** Gives an item from an earlier attempt the values of the new request. */
  change(item: Item, request: Request): Promise<Item>;
}

/**
 * Returns a function that creates an item. If it is called again after an error, it first looks for
 * the item on the service, because the first call may have created it although its response was lost.
 */
export function createOnce<Request, Item>({
  known,
  list,
  idOf,
  create,
  isMadeOf,
  change,
}: Creation<Request, Item>): (request: Request) => Promise<Item> {
  let lastAttempt: { request: Request; idsBefore: Set<string> } | undefined;
  let createdId: string | undefined;
  return async (request) => {
    if (lastAttempt) {
      const { request: lastRequest, idsBefore } = lastAttempt;
      const items = await list();
      if (idsBefore.size && !items.length) refuseAnswer('the list lacks the existing items');
      const created =
        items.find((item) => idOf(item) === createdId) ??
        items.find((item) => !idsBefore.has(idOf(item)) && isMadeOf(item, lastRequest));
      if (created) {
        // Keep the id: if the response to `change` is lost, the item may match neither request.
        createdId = idOf(created);
        return isMadeOf(created, request) ? created : change(created, request);
      }
    }
    lastAttempt = { request, idsBefore: new Set(known().map(idOf)) };
    return create(request);
  };
}
