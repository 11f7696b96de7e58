import type { NativeTouchEvent, View } from 'react-native';
// @ts-expect-error The module has no types
// biome-ignore lint/suspicious/noReactNativeDeepImports: nothing else reports touches after their view unmounts
import RawEventEmitter from 'react-native/Libraries/Core/RawEventEmitter';
import { IS_IOS } from '../platform.ts';

type Touches = Pick<NativeTouchEvent, 'changedTouches' | 'touches'>;

interface TouchHandlers {
  topTouchStart(touches: Touches): void;
  topTouchMove(touches: Touches): void;
  topTouchEnd(touches: Touches): void;
  topTouchCancel(touches: Touches): void;
  topScrollBeginDrag(): void;
}

/**
 * Reports every touch before any view receives it. On Android, the view under the first finger receives the
 * touches of all fingers, and after it has unmounted, no view does. Returns an unsubscribe function.
 */
export function listenToTouches(handlers: TouchHandlers): () => void {
  const listeners = Object.entries(handlers).map(([name, handle]) =>
    RawEventEmitter?.addListener(name, ({ nativeEvent }: { nativeEvent: Touches }) => {
      handle(nativeEvent);
      // When a finger is lifted from a list, iOS also reports the fingers elsewhere on the screen. From these
      // the list would conclude that it is still touched. When it scrolls, it would then take the current
      // touch away from another view.
      if (IS_IOS && name === 'topTouchEnd') nativeEvent.touches = [];
    }),
  );
  return () => {
    for (const listener of listeners) listener?.remove();
  };
}

/** React's internal object for a view or component. */
interface Fiber {
  return: Fiber | null;
  stateNode: { node?: object; canonical?: { publicInstance?: View } } | null;
}

declare const nativeFabricUIManager: {
  findNodeAtPoint(
    node: object | undefined,
    x: number,
    y: number,
    callback: (top: Fiber | null) => void,
  ): void;
};

/**
 * Returns the topmost view at a position and the views that contain it, as far as they have a ref. Returns
 * none if this version of React Native stores its views in another way.
 */
export function findViewsAt(rootView: View, x: number, y: number): View[] {
  const views: View[] = [];
  try {
    const { stateNode } = (rootView as unknown as { __internalInstanceHandle: Fiber })
      .__internalInstanceHandle;
    nativeFabricUIManager.findNodeAtPoint(stateNode?.node, x, y, (top) => {
      for (let fiber = top; fiber; fiber = fiber.return) {
        const view = fiber.stateNode?.canonical?.publicInstance;
        if (view) views.push(view);
      }
    });
  } catch {}
  return views;
}
