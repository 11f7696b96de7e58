import { type Ref, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** Of more words at once, a slow phone needs too long for each touch, or has no room for their pictures. */
export const MOST_DRAWN = 100;

/**
 * Words side by side that scroll once they are too many. A list takes the touch from a finger that
 * slides, also where there is nothing to scroll.
 */
export function Strip({
  onContentSizeChange,
  ...rest
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  return (
    <ScrollView
      {...rest}
      horizontal
      scrollEnabled={length > room + 1}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ flexGrow: 1 }}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
      onContentSizeChange={(width, height) => {
        setLength(width);
        onContentSizeChange?.(width, height);
      }}
    />
  );
}
