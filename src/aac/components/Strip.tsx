import { type Ref, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** With more words, slow phones would react late to touches or run out of memory for the images. */
export const MAX_RENDERED_WORDS = 100;

/**
 * Scrolling is disabled while all words fit, because a scroll view cancels the press of a finger that slides
 * a little.
 */
export function WordStrip({
  onContentSizeChange,
  ...rest
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const [viewWidth, setViewWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  return (
    <ScrollView
      {...rest}
      horizontal
      scrollEnabled={contentWidth > viewWidth + 1}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ flexGrow: 1 }}
      onLayout={({ nativeEvent }) => setViewWidth(nativeEvent.layout.width)}
      onContentSizeChange={(width, height) => {
        setContentWidth(width);
        onContentSizeChange?.(width, height);
      }}
    />
  );
}
