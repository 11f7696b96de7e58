import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';

// As wide as the longest German entry
const LIST = 308;

interface PanesProps {
  /** The name of the page. */
  active?: string;
  list: ReactNode;
  children: ReactNode;
}

/** A list and its page side by side; in a narrow window the page is moved in when it is chosen. */
export function Panes({ active, list, children }: PanesProps) {
  const { width } = useWindowDimensions();
  const listWidth = Math.max(LIST, width / 3);
  const pageWidth = Math.max(width - listWidth, 280);
  const panes = useRef<ScrollView>(null);
  const shown = useRef(active);
  useEffect(() => {
    if (shown.current !== active) panes.current?.scrollToEnd();
    shown.current = active;
  }, [active]);
  return (
    <ScrollView
      ref={panes}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1 }}
    >
      <View style={{ width: listWidth }}>{list}</View>
      <View style={{ width: pageWidth }}>{children}</View>
    </ScrollView>
  );
}
