import { rejectResponse } from './rejectResponse.ts';

interface Creation<Request, Item> {
  /** Items that the app has loaded. */
  getKnownItems(): readonly Item[];
  fetchItems(): Promise<readonly Item[]>;
  idOf(item: Item): string;
  create(request: Request): Promise<Item>;
  matchesRequest(item: Item, request: Request): boolean;
  /** Gives an item from an earlier attempt the values of the new request. */
  update(item: Item, request: Request): Promise<Item>;
}

/**
 * Returns a function that creates one item. If it is called again, it first looks for the item on
 * the service, because an earlier call may have created it although its response was lost.
 */
export function createOnce<Request, Item>({
  getKnownItems,
  fetchItems,
  idOf,
  create,
  matchesRequest,
  update,
}: Creation<Request, Item>): (request: Request) => Promise<Item> {
  let lastAttempt: { request: Request; idsBefore: Set<string> } | undefined;
  let createdId: string | undefined;
  return async (request) => {
    if (lastAttempt) {
      const { request: lastRequest, idsBefore } = lastAttempt;
      const items = await fetchItems();
      if (idsBefore.size && !items.length) rejectResponse('the list lacks the existing items');
      const createdItem =
        items.find((item) => idOf(item) === createdId) ??
        items.find((item) => !idsBefore.has(idOf(item)) && matchesRequest(item, lastRequest));
      if (createdItem) {
        // Keep the id: if the response to `update` is lost, the item may match neither request.
        createdId = idOf(createdItem);
        return matchesRequest(createdItem, request) ? createdItem : update(createdItem, request);
      }
    }
    lastAttempt = { request, idsBefore: new Set(getKnownItems().map(idOf)) };
    return create(request);
  };
}
