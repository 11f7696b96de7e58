import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Blocks, type Drawing } from './Blocks.tsx';
import { openLink } from './links.ts';
import { imageWidth } from './MarkdownImage.tsx';
import { parseMarkdown } from './parse.ts';
import { articleMarkdownStyles, type MarkdownStyles } from './styles.ts';

/** Drawn at once. More follow one frame at a time, so that a huge text holds nobody up. */
const FIRST_BLOCKS = 60;

interface MarkdownViewProps {
  children: string;
  styles?: MarkdownStyles;
  /** Receives the links that the app shows itself. */
  openDeepLink?: (address: string) => void;
}

function Markdown({ children, styles = articleMarkdownStyles, openDeepLink }: MarkdownViewProps) {
  const { width } = useWindowDimensions();
  const nodes = useMemo(() => parseMarkdown(children), [children]);
  const [count, setCount] = useState(FIRST_BLOCKS);
  const deepLink = useRef(openDeepLink);
  deepLink.current = openDeepLink;

  useEffect(() => {
    if (count >= nodes.length) return;
    const frame = requestAnimationFrame(() => setCount(count + FIRST_BLOCKS));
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
  for (let from = 0; from < Math.min(count, nodes.length); from += FIRST_BLOCKS)
    pieces.push(
      <Blocks key={from} nodes={nodes} from={from} to={from + FIRST_BLOCKS} drawing={drawing} />,
    );
  return <View>{pieces}</View>;
}

/** Draws a markdown text as native views, anew only for another text or style sheet. */
export const MarkdownView = memo(
  Markdown,
  (before, after) => before.children === after.children && before.styles === after.styles,
);
