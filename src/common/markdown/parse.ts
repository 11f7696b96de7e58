import MarkdownIt, { type StateBlock, type StateInline, type Token } from 'markdown-it';

/** A piece of a text: an element with what stands in it, or mere characters. */
export interface MarkdownNode {
  type: string;
  token: Token;
  children: MarkdownNode[];
}

// Bounded, since an endless piece would be searched anew from each of its own beginnings.
const PICTURE =
  /!\[([^[\]]*)\]\(<?((?:\\.|[^\s\\)>]){1,1000})>?(?:\s{1,9}(?:"[^"]{0,500}"|'[^']{0,500}'))?(?:\s{1,9}=\d{1,5}x\d{1,5})?\s{0,9}\)\s{0,9}/y;
const LINE_BREAK = /<br\s{0,9}\/?>\s{0,9}/iy;

function matchAt(pattern: RegExp, { src, pos }: StateInline) {
  pattern.lastIndex = pos;
  return pattern.exec(src);
}

/** Pictures may carry their size, as in `![Bed](//host/bed.png =300x200)`; it has no effect. */
function picture(state: StateInline, silent: boolean): boolean {
  const match = matchAt(PICTURE, state);
  if (!match) return false;
  const [whole, name = '', address = ''] = match;
  if (!silent) {
    const token = state.push('image', 'img', 0);
    token.content = name;
    token.attrs = [['src', address.replace(/\\(.)/g, '$1')]];
  }
  state.pos += whole.length;
  return true;
}

/** The one tag that is more than its letters: a table's cell has no other way to a new line. */
function lineBreak(state: StateInline, silent: boolean): boolean {
  const match = matchAt(LINE_BREAK, state);
  if (!match) return false;
  if (!silent) state.push('hardbreak', 'br', 0);
  state.pos += match[0].length;
  return true;
}

/** Also without a space after the hash marks, as many texts have it. */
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

// Text alone: without html, a tag in a text is shown as it is written.
const parser = new MarkdownIt({ html: false, linkify: true });
parser.linkify.set({ fuzzyLink: false });
// A link that may not be opened is drawn as its words.
parser.validateLink = () => true;
parser.inline.ruler.at('image', picture);
parser.inline.ruler.before('autolink', 'line break', lineBreak);
parser.block.ruler.at('heading', heading, { alt: ['paragraph', 'reference', 'blockquote'] });

const isPicture = ({ type }: Token) => type === 'image';

/** A picture leaves its link, which needs words then. */
parser.core.ruler.push('links with words', ({ tokens, Token }) => {
  for (const token of tokens) {
    let link: Token[] = [];
    token.children &&= token.children.flatMap((piece) => {
      if (piece.type === 'link_open') link = [];
      link.push(piece);
      if (piece.type !== 'link_close') return piece;
      const picture = link.find(isPicture);
      if (!picture || link.some((one) => !isPicture(one) && one.content.trim())) return piece;
      const words = new Token('text', '', 0);
      words.content = picture.content || String(link[0]?.attrGet('href'));
      return [words, piece];
    });
  }
});

/** The pictures of a paragraph, each alone, and the words between them. */
function apart(pieces: readonly Token[]): Token[][] {
  const parts: Token[][] = [[]];
  const open: Token[] = [];
  for (const piece of pieces) {
    if (isPicture(piece)) parts.push([piece], [...open]);
    else parts.at(-1)?.push(piece);
    if (piece.nesting > 0) open.push(piece);
    if (piece.nesting < 0) open.pop();
  }
  return parts.filter((part) => part.some((piece) => isPicture(piece) || piece.content.trim()));
}

/** Every picture becomes a paragraph of its own, where it stands: also in a list. */
parser.core.ruler.push('pictures apart', (state) => {
  state.tokens = state.tokens.flatMap((token, at, { [at - 1]: open, [at + 1]: close }) => {
    if (open?.type !== 'paragraph_open' || !close) return token;
    return apart(token.children ?? []).flatMap((children, part) => {
      const words = Object.assign(new state.Token('inline', '', 0), { children });
      return part ? [close, open, words] : words;
    });
  });
});

function nest(tokens: readonly Token[]): MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const open = [root];
  for (const token of tokens) {
    if (token.nesting < 0) {
      open.pop();
      continue;
    }
    const children = token.type === 'image' ? [] : nest(token.children ?? []);
    const node = { type: token.type.replace(/_open$/, ''), token, children };
    open.at(-1)?.push(node);
    if (token.nesting > 0) open.push(children);
  }
  return root;
}

export const parseMarkdown = (text: string): MarkdownNode[] => nest(parser.parse(text, {}));
