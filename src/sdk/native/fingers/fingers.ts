import type { NativeTouchEvent, View } from 'react-native';
// @ts-expect-error It has no types
// biome-ignore lint/suspicious/noReactNativeDeepImports: nothing else hears what no view does any more
import RawEventEmitter from 'react-native/Libraries/Core/RawEventEmitter';
import { IS_IOS } from '../platform.ts';

/** What the phone tells of fingers: the new or changed ones, and all that lie on the screen then. */
export type Touches = Pick<NativeTouchEvent, 'changedTouches' | 'touches'>;

interface Ears {
  topTouchStart(touches: Touches): void;
  topTouchMove(touches: Touches): void;
  topTouchEnd(touches: Touches): void;
  topTouchCancel(touches: Touches): void;
  /** A finger moves a list. */
  topScrollBeginDrag(): void;
}

/**
 * Hears of every finger before any view does. Android tells all of them to the view that the first
 * one has touched, and no view hears them any more once that has gone. Gives the way to end it.
 */
export function hearFingers(ears: Ears): () => void {
  const listeners = Object.entries(ears).map(([name, hear]) =>
    RawEventEmitter?.addListener(name, ({ nativeEvent }: { nativeEvent: Touches }) => {
      hear(nativeEvent);
      // A list hears when its own finger leaves, and on an iPhone that others still lie elsewhere. It would
      // take itself for touched, and as soon as it moves, the next touch elsewhere for its own
      if (IS_IOS && name === 'topTouchEnd') nativeEvent.touches = [];
    }),
  );
  return () => {
    for (const listener of listeners) listener?.remove();
  };
}

/** What React keeps of a view, or of a component around it. */
interface Fiber {
  return: Fiber | null;
  stateNode: { node?: object; canonical?: { publicInstance?: View } } | null;
}

declare const nativeFabricUIManager: {
  findNodeAtPoint(
    around: object | undefined,
    x: number,
    y: number,
    tell: (top: Fiber | null) => void,
  ): void;
};

/**
 * The views with a ref that a finger meets there: what lies on top, and what that stands in. None
 * with a version of React Native that keeps them otherwise.
 */
export function viewsAt(page: View, x: number, y: number): View[] {
  const views: View[] = [];
  try {
    const { stateNode } = (page as unknown as { __internalInstanceHandle: Fiber })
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
