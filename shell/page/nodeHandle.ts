const handles = new WeakMap<object, number>();
const elements = new Map<number, WeakRef<Element>>();

/** Returns the number by which native modules refer to the view. */
export function findNodeHandle(view: Element | null): number | null {
  if (!view) return null;
  const existingHandle = handles.get(view);
  if (existingHandle) return existingHandle;
  const handle = elements.size + 1;
  handles.set(view, handle);
  elements.set(handle, new WeakRef(view));
  return handle;
}

/** Returns `undefined` if the view has been removed. */
export function elementOf(handle: number | null): Element | undefined {
  const element = handle === null ? undefined : elements.get(handle)?.deref();
  return element?.isConnected ? element : undefined;
}
