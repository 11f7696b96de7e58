import MarkdownIt, { type StateBlock, type StateInline, type Token } from 'markdown-it';

/** An element with its children, or plain text. */
export interface MarkdownNode {
  type: string;
  token: Token;
  children: MarkdownNode[];
}

// The pattern limits repetitions after `](`. Otherwise a long malicious text would take quadratic
// time.
const IMAGE =
  /!\[([^[\]]*)\]\(<?((?:\\.|[^\s\\)>]){1,1000})>?(?:\s{1,9}(?:"[^"]{0,500}"|'[^']{0,500}'))?(?:\s{1,9}=\d{1,5}x\d{1,5})?\s{0,9}\)\s{0,9}/y;
const LINE_BREAK = /<br\s{0,9}\/?>\s{0,9}/iy;

function matchAt(pattern: RegExp, { src, pos }: StateInline) {
  pattern.lastIndex = pos;
  return pattern.exec(src);
}

/** Ignores the image's size, as in `![Bed](//host/bed.png =300x200)`. */
function image(state: StateInline, silent: boolean): boolean {
  const match = matchAt(IMAGE, state);
  if (!match) return false;
  const [matchedText, alt = '', url = ''] = match;
  if (!silent) {
    const token = state.push('image', 'img', 0);
    token.content = alt;
    token.attrs = [['src', url.replace(/\\(.)/g, '$1')]];
  }
  state.pos += matchedText.length;
  return true;
}

/** Parses `<br>`, the only supported HTML tag: table cells have no other way to break a line. */
function lineBreak(state: StateInline, silent: boolean): boolean {
  const match = matchAt(LINE_BREAK, state);
  if (!match) return false;
  if (!silent) state.push('hardbreak', 'br', 0);
  state.pos += match[0].length;
  return true;
}

/** Parses a heading, even without a space after the hash marks, as in many of our texts. */
function heading(state: StateBlock, line: number, _last: number, silent: boolean): boolean {
  if ((state.sCount[line] ?? 0) - state.blkIndent >= 4) return false;
  const start = (state.bMarks[line] ?? 0) + (state.tShift[line] ?? 0);
  const text = state.src.slice(start, state.eMarks[line]);
  const level = /^#{1,6}(?!#)/.exec(text)?.[0].length;
  if (!level) return false;
  if (silent) return true;
  state.line = line + 1;
  const tag = `h${level}`;
  state.push('heading_open', tag, 1);
  const inline = state.push('inline', '', 0);
  inline.content = text
    .slice(level)
    .trim()
    .replace(/(^|\s)#+$/, '')
    .trim();
  inline.children = [];
  state.push('heading_close', tag, -1);
  return true;
}

// Without html, tags are shown as text.
const parser = new MarkdownIt({ html: false, linkify: true });
parser.linkify.set({ fuzzyLink: false });
// Accept all links here. `Blocks` shows unsafe ones as plain text.
parser.validateLink = () => true;
parser.inline.ruler.at('image', image);
parser.inline.ruler.before('autolink', 'line break', lineBreak);
parser.block.ruler.at('heading', heading, { alt: ['paragraph', 'reference', 'blockquote'] });

const isImage = ({ type }: Token) => type === 'image';

/**
 * Images are shown outside their links. A link that contains only images gets a text: the first
 * image's description, or else the link's URL.
 */
parser.core.ruler.push('text for links of images', ({ tokens, Token }) => {
  for (const token of tokens) {
    let link: Token[] = [];
    token.children &&= token.children.flatMap((child) => {
      if (child.type === 'link_open') link = [];
      link.push(child);
      if (child.type !== 'link_close') return child;
      const image = link.find(isImage);
      if (!image || link.some((other) => !isImage(other) && other.content.trim())) return child;
      const text = new Token('text', '', 0);
      text.content = image.content || String(link[0]?.attrGet('href'));
      return [text, child];
    });
  }
});

/** Open formatting, such as bold, continues after an image. */
function splitAtImages(tokens: readonly Token[]): Token[][] {
  const parts: Token[][] = [[]];
  const openTokens: Token[] = [];
  for (const token of tokens) {
    if (isImage(token)) parts.push([token], [...openTokens]);
    else parts.at(-1)?.push(token);
    if (token.nesting > 0) openTokens.push(token);
    if (token.nesting < 0) openTokens.pop();
  }
  return parts.filter((part) => part.some((token) => isImage(token) || token.content.trim()));
}

parser.core.ruler.push('images in paragraphs of their own', (state) => {
  state.tokens = state.tokens.flatMap(
    (token, index, { [index - 1]: opening, [index + 1]: closing }) => {
      if (opening?.type !== 'paragraph_open' || !closing) return token;
      return splitAtImages(token.children ?? []).flatMap((children, part) => {
        const text = Object.assign(new state.Token('inline', '', 0), { children });
        return part ? [closing, opening, text] : text;
      });
    },
  );
});

function buildTree(tokens: readonly Token[]): MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const openChildren = [root];
  for (const token of tokens) {
    if (token.nesting < 0) {
      openChildren.pop();
      continue;
    }
    const children = token.type === 'image' ? [] : buildTree(token.children ?? []);
    const node = { type: token.type.replace(/_open$/, ''), token, children };
    openChildren.at(-1)?.push(node);
    if (token.nesting > 0) openChildren.push(children);
  }
  return root;
}

export const parseMarkdown = (text: string): MarkdownNode[] => buildTree(parser.parse(text, {}));
