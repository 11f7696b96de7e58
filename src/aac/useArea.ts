import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export interface Area {
  width: number;
  height: number;
}

/** How much room a view has; nothing until it was laid out. */
export function useArea() {
  const [area, setArea] = useState<Area>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setArea((known) =>
      known?.width === width && known.height === height ? known : { width, height },
    );
  };
  return [area && area.width > 0 && area.height > 0 ? area : undefined, onLayout] as const;
}
