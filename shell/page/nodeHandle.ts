const handles = new WeakMap<object, number>();
const elements = new Map<number, WeakRef<Element>>();

/** A phone knows its views by number; a view that is gone has lost its own. */
export function findNodeHandle(view: Element | null): number | null {
  if (!view) return null;
  const known = handles.get(view);
  if (known) return known;
  const handle = elements.size + 1;
  handles.set(view, handle);
  elements.set(handle, new WeakRef(view));
  return handle;
}

export function elementOf(handle: number | null): Element | undefined {
  const element = handle === null ? undefined : elements.get(handle)?.deref();
  return element?.isConnected ? element : undefined;
}
