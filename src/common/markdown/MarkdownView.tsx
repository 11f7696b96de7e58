import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Blocks, type Drawing } from './Blocks.tsx';
import { openLink } from './links.ts';
import { imageWidth } from './MarkdownImage.tsx';
import { parseMarkdown } from './parse.ts';
import { articleMarkdownStyles, type MarkdownStyles } from './styles.ts';

/** Blocks rendered at once. The others follow frame by frame, so that a long text doesn't block the app. */
const BLOCKS_PER_FRAME = 60;

interface MarkdownViewProps {
  children: string;
  styles?: MarkdownStyles;
  /** Opens links to articles that the app shows itself. */
  openDeepLink?: (address: string) => void;
}

function Markdown({ children, styles = articleMarkdownStyles, openDeepLink }: MarkdownViewProps) {
  const { width } = useWindowDimensions();
  const nodes = useMemo(() => parseMarkdown(children), [children]);
  const [count, setCount] = useState(BLOCKS_PER_FRAME);
  const deepLink = useRef(openDeepLink);
  deepLink.current = openDeepLink;

  useEffect(() => {
    if (count >= nodes.length) return;
    const frame = requestAnimationFrame(() => setCount(count + BLOCKS_PER_FRAME));
    return () => cancelAnimationFrame(frame);
  }, [count, nodes]);

  const drawing = useMemo<Drawing>(
    () => ({
      styles,
      imageWidth: imageWidth(width),
      onLink: (address) => openLink(address, deepLink.current),
    }),
    [styles, width],
  );
  const pieces = [];
  for (let from = 0; from < Math.min(count, nodes.length); from += BLOCKS_PER_FRAME)
    pieces.push(
      <Blocks
        key={from}
        nodes={nodes}
        from={from}
        to={from + BLOCKS_PER_FRAME}
        drawing={drawing}
      />,
    );
  return <View>{pieces}</View>;
}

/** Renders markdown as native views. A new `openDeepLink` alone doesn't render the text again. */
export const MarkdownView = memo(
  Markdown,
  (before, after) => before.children === after.children && before.styles === after.styles,
);
