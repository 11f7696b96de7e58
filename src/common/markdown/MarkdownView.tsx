import { memo, useEffect, useMemo, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { Blocks, type RenderOptions } from './Blocks.tsx';
import { openLink } from './links.ts';
import { imageWidth } from './MarkdownImage.tsx';
import { parseMarkdown } from './parse.ts';
import { articleMarkdownStyles, type MarkdownStyles } from './styles.ts';

/** A long text is rendered in parts, one in each frame, so that it doesn't block the app. */
const BLOCKS_PER_FRAME = 60;

interface MarkdownViewProps {
  children: string;
  styles?: MarkdownStyles;
  /** Opens links to articles inside the app. Without this function, they open in the browser. */
  openDeepLink?: (url: string) => void;
}

function Markdown({ children, styles = articleMarkdownStyles, openDeepLink }: MarkdownViewProps) {
  const { width } = useWindowDimensions();
  const nodes = useMemo(() => parseMarkdown(children), [children]);
  const [shownCount, setShownCount] = useState(BLOCKS_PER_FRAME);
  const latestOpenDeepLink = useLatest(openDeepLink);

  useEffect(() => {
    if (shownCount >= nodes.length) return;
    const frame = requestAnimationFrame(() => setShownCount(shownCount + BLOCKS_PER_FRAME));
    return () => cancelAnimationFrame(frame);
  }, [shownCount, nodes]);

  const options = useMemo<RenderOptions>(
    () => ({
      styles,
      imageWidth: imageWidth(width),
      onLink: (url) => openLink(url, latestOpenDeepLink.current),
    }),
    [styles, width],
  );
  const chunks = [];
  for (let from = 0; from < Math.min(shownCount, nodes.length); from += BLOCKS_PER_FRAME)
    chunks.push(
      <Blocks
        key={from}
        nodes={nodes}
        from={from}
        to={from + BLOCKS_PER_FRAME}
        options={options}
      />,
    );
  return <View>{chunks}</View>;
}

/** Renders markdown as native views. A new `openDeepLink` alone doesn't render the text again. */
export const MarkdownView = memo(
  Markdown,
  (previous, next) => previous.children === next.children && previous.styles === next.styles,
);
