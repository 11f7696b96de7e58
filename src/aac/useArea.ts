import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export interface Area {
  width: number;
  height: number;
}

/** Measures a view. An unknown or empty size is `undefined`. */
export function useArea() {
  const [area, setArea] = useState<Area>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setArea((previous) =>
      previous?.width === width && previous.height === height ? previous : { width, height },
    );
  };
  return [area && area.width > 0 && area.height > 0 ? area : undefined, onLayout] as const;
}
