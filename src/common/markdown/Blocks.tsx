import { memo, type ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { isContentLink } from './links.ts';
import { MarkdownImage } from './MarkdownImage.tsx';
import type { MarkdownNode } from './parse.ts';
import type { MarkdownStyles } from './styles.ts';

export interface RenderOptions {
  styles: MarkdownStyles;
  imageWidth: number;
  onLink: (url: string) => void;
}

type Renderer = (node: MarkdownNode, opts: RenderOptions, key: number) => ReactNode;

const renderAll = (render: Renderer, nodes: readonly MarkdownNode[], opts: RenderOptions) =>
  nodes.map((node, key) => render(node, opts, key));

const styledRenderer =
  (name: 'strong' | 'em' | 'del'): Renderer =>
  ({ children }, opts, key) => (
    <Text key={key} style={opts.styles[name]}>
      {renderAll(renderInline, children, opts)}
    </Text>
  );

const inlineRenderers: Record<string, Renderer> = {
  image: () => '',
  strong: styledRenderer('strong'),
  em: styledRenderer('em'),
  s: styledRenderer('del'),
  softbreak: () => ' ',
  hardbreak: () => '\n',
  code_inline: ({ token }, { styles }, key) => (
    <Text key={key} style={styles.inlineCode}>
      {token.content}
    </Text>
  ),
  link({ token, children }, opts, key) {
    const url = String(token.attrGet('href') ?? '');
    const text = renderAll(renderInline, children, opts);
    if (!isContentLink(url)) return <Text key={key}>{text}</Text>;
    return (
      <Text
        key={key}
        accessibilityRole="link"
        onPress={() => opts.onLink(url)}
        style={opts.styles.link}
      >
        {text}
      </Text>
    );
  },
};

const renderInline: Renderer = (node, opts, key) =>
  inlineRenderers[node.type]?.(node, opts, key) ?? node.token.content;

const isImage = ({ type }: MarkdownNode) => type === 'image';
const imagesIn = (nodes: readonly MarkdownNode[]): MarkdownNode[] =>
  nodes.flatMap((node) => (isImage(node) ? node : imagesIn(node.children)));

/** Renders the text of a paragraph, heading or table cell in `style`, and its images below. */
function renderText(
  nodes: readonly MarkdownNode[],
  opts: RenderOptions,
  style: StyleProp<TextStyle>,
  role?: 'header',
) {
  const inlineNodes = nodes.flatMap(({ children }) => children);
  return (
    <>
      {!inlineNodes.every(isImage) && (
        <Text accessibilityRole={role} style={style}>
          {renderAll(renderInline, inlineNodes, opts)}
        </Text>
      )}
      {imagesIn(inlineNodes).map(({ token }, key) => (
        <MarkdownImage
          // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
          key={key}
          url={String(token.attrGet('src') ?? '')}
          alt={token.content}
          width={opts.imageWidth}
          styles={opts.styles}
        />
      ))}
    </>
  );
}

const renderList: Renderer = ({ type, token, children }, opts, key) => {
  const firstNumber = Number(token.attrGet('start') ?? 1);
  const { styles } = opts;
  return (
    <View key={key}>
      {children.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
        <View key={index} style={styles.listRow}>
          {type === 'ordered_list' ? (
            <Text style={styles.listNumber}>{`${firstNumber + index}.`}</Text>
          ) : (
            <Text style={styles.listBullet}>•</Text>
          )}
          <View style={styles.listItem}>{renderAll(renderBlock, item.children, opts)}</View>
        </View>
      ))}
    </View>
  );
};

const tableRowRenderer =
  (rowStyle: 'tableHeader' | 'tableRow', textStyle: 'tableHeaderText' | 'tableText'): Renderer =>
  ({ children }, opts, key) => (
    <View key={key} style={opts.styles[rowStyle]}>
      {children.map((cell, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text does not change
        <View key={index} style={opts.styles.tableCell}>
          {renderText(cell.children, opts, opts.styles[textStyle])}
        </View>
      ))}
    </View>
  );

const renderCode: Renderer = ({ token }, { styles }, key) => (
  <Text key={key} style={styles.codeBlock}>
    {token.content.replace(/\n$/, '')}
  </Text>
);

const blockRenderers: Record<string, Renderer> = {
  paragraph({ token, children }, opts, key) {
    const { listText, paragraph } = opts.styles;
    // markdown-it marks the paragraphs of a list without blank lines as hidden.
    const style = token.hidden ? listText : paragraph;
    return <View key={key}>{renderText(children, opts, style)}</View>;
  },
  heading({ token, children }, opts, key) {
    const level = token.tag.slice(1) as '1' | '2' | '3' | '4' | '5' | '6';
    return (
      <View key={key}>{renderText(children, opts, opts.styles[`heading${level}`], 'header')}</View>
    );
  },
  bullet_list: renderList,
  ordered_list: renderList,
  blockquote: ({ children }, opts, key) => (
    <View key={key} style={opts.styles.blockQuote}>
      <View style={opts.styles.blockQuoteBar} />
      <View style={opts.styles.blockQuoteText}>{renderAll(renderBlock, children, opts)}</View>
    </View>
  ),
  fence: renderCode,
  code_block: renderCode,
  hr: (_node, { styles }, key) => <View key={key} style={styles.hr} />,
  table: ({ children }, opts, key) => (
    <View key={key} style={opts.styles.table}>
      {children.map(({ type, children: rows }) =>
        renderAll(
          type === 'thead'
            ? tableRowRenderer('tableHeader', 'tableHeaderText')
            : tableRowRenderer('tableRow', 'tableText'),
          rows,
          opts,
        ),
      )}
    </View>
  ),
};

const renderBlock: Renderer = (node, opts, key) => blockRenderers[node.type]?.(node, opts, key);

interface BlocksProps {
  nodes: readonly MarkdownNode[];
  from: number;
  to: number;
  options: RenderOptions;
}

export const Blocks = memo(({ nodes, from, to, options }: BlocksProps) =>
  renderAll(renderBlock, nodes.slice(from, to), options),
);
