import { memo, type ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { isContentLink } from './links.ts';
import { MarkdownImage } from './MarkdownImage.tsx';
import type { MarkdownNode } from './parse.ts';
import type { MarkdownStyles } from './styles.ts';

export interface Drawing {
  styles: MarkdownStyles;
  imageWidth: number;
  onLink: (address: string) => void;
}

type Draw = (node: MarkdownNode, drawing: Drawing, key: number) => ReactNode;

const each = (draw: Draw, nodes: readonly MarkdownNode[], drawing: Drawing) =>
  nodes.map((node, key) => draw(node, drawing, key));

const styled =
  (name: 'strong' | 'em' | 'del'): Draw =>
  ({ children }, drawing, key) => (
    <Text key={key} style={drawing.styles[name]}>
      {each(inline, children, drawing)}
    </Text>
  );

const inlines: Record<string, Draw> = {
  image: () => '',
  strong: styled('strong'),
  em: styled('em'),
  s: styled('del'),
  softbreak: () => ' ',
  hardbreak: () => '\n',
  code_inline: ({ token }, { styles }, key) => (
    <Text key={key} style={styles.inlineCode}>
      {token.content}
    </Text>
  ),
  link({ token, children }, drawing, key) {
    const address = String(token.attrGet('href') ?? '');
    const words = each(inline, children, drawing);
    if (!isContentLink(address)) return <Text key={key}>{words}</Text>;
    return (
      <Text
        key={key}
        accessibilityRole="link"
        onPress={() => drawing.onLink(address)}
        style={drawing.styles.link}
      >
        {words}
      </Text>
    );
  },
};

const inline: Draw = (node, drawing, key) =>
  inlines[node.type]?.(node, drawing, key) ?? node.token.content;

const isImage = ({ type }: MarkdownNode) => type === 'image';
const imagesIn = (nodes: readonly MarkdownNode[]): MarkdownNode[] =>
  nodes.flatMap((node) => (isImage(node) ? node : imagesIn(node.children)));

/** Renders the text of a paragraph, heading or table cell in the given style, and its images below. */
function words(
  nodes: readonly MarkdownNode[],
  drawing: Drawing,
  style: StyleProp<TextStyle>,
  role?: 'header',
) {
  const pieces = nodes.flatMap(({ children }) => children);
  return (
    <>
      {!pieces.every(isImage) && (
        <Text accessibilityRole={role} style={style}>
          {each(inline, pieces, drawing)}
        </Text>
      )}
      {imagesIn(pieces).map(({ token }, key) => (
        <MarkdownImage
          // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
          key={key}
          address={String(token.attrGet('src') ?? '')}
          alt={token.content}
          width={drawing.imageWidth}
          styles={drawing.styles}
        />
      ))}
    </>
  );
}

const list: Draw = ({ type, token, children }, drawing, key) => {
  const first = Number(token.attrGet('start') ?? 1);
  const { styles } = drawing;
  return (
    <View key={key}>
      {children.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
        <View key={index} style={styles.listRow}>
          {type === 'ordered_list' ? (
            <Text style={styles.listNumber}>{`${first + index}.`}</Text>
          ) : (
            <Text style={styles.listBullet}>•</Text>
          )}
          <View style={styles.listItem}>{each(block, item.children, drawing)}</View>
        </View>
      ))}
    </View>
  );
};

const tableRow =
  (kind: 'tableHeader' | 'tableRow', text: 'tableHeaderText' | 'tableText'): Draw =>
  ({ children }, drawing, key) => (
    <View key={key} style={drawing.styles[kind]}>
      {children.map((cell, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
        <View key={index} style={drawing.styles.tableCell}>
          {words(cell.children, drawing, drawing.styles[text])}
        </View>
      ))}
    </View>
  );

const code: Draw = ({ token }, { styles }, key) => (
  <Text key={key} style={styles.codeBlock}>
    {token.content.replace(/\n$/, '')}
  </Text>
);

const blocks: Record<string, Draw> = {
  paragraph({ token, children }, drawing, key) {
    const { listText, paragraph } = drawing.styles;
    // In a list without blank lines, the items are hidden paragraphs.
    const style = token.hidden ? listText : paragraph;
    return <View key={key}>{words(children, drawing, style)}</View>;
  },
  heading({ token, children }, drawing, key) {
    const level = token.tag.slice(1) as '1' | '2' | '3' | '4' | '5' | '6';
    return (
      <View key={key}>{words(children, drawing, drawing.styles[`heading${level}`], 'header')}</View>
    );
  },
  bullet_list: list,
  ordered_list: list,
  blockquote: ({ children }, drawing, key) => (
    <View key={key} style={drawing.styles.blockQuote}>
      <View style={drawing.styles.blockQuoteBar} />
      <View style={drawing.styles.blockQuoteText}>{each(block, children, drawing)}</View>
    </View>
  ),
  fence: code,
  code_block: code,
  hr: (_node, { styles }, key) => <View key={key} style={styles.hr} />,
  table: ({ children }, drawing, key) => (
    <View key={key} style={drawing.styles.table}>
      {children.map(({ type, children: rows }) =>
        each(
          type === 'thead'
            ? tableRow('tableHeader', 'tableHeaderText')
            : tableRow('tableRow', 'tableText'),
          rows,
          drawing,
        ),
      )}
    </View>
  ),
};

const block: Draw = (node, drawing, key) => blocks[node.type]?.(node, drawing, key);

interface BlocksProps {
  nodes: readonly MarkdownNode[];
  from: number;
  to: number;
  drawing: Drawing;
}

export const Blocks = memo(({ nodes, from, to, drawing }: BlocksProps) =>
  each(block, nodes.slice(from, to), drawing),
);
