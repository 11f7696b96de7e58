import MarkdownIt, { type StateBlock, type StateInline, type Token } from 'markdown-it';

/** A piece of a text: an element with what stands in it, or mere characters. */
export interface MarkdownNode {
  type: string;
  token: Token;
  children: MarkdownNode[];
}

// Bounded, since an endless piece would be searched anew from each of its own beginnings.
const PICTURE = String.raw`!\[([^\]]{0,200})\]\(`;
const ANY_PICTURE = new RegExp(String.raw`${PICTURE}[^)]{0,1000}\)`, 'g');
const WHOLE_PICTURE = new RegExp(
  String.raw`${PICTURE}<?((?:\\.|[^\s\\)>]){1,1000})>?(?:\s{1,9}(?:"([^"]{0,500})"|'([^']{0,500})'))?(?:\s{1,9}=\d{1,5}x\d{1,5})?\s{0,9}\)\s{0,9}`,
  'y',
);

/** Pictures may carry their size, as in `![Bed](//host/bed.png =300x200)`; it has no effect. */
function picture(state: StateInline, silent: boolean): boolean {
  if (state.src[state.pos] !== '!') return false;
  WHOLE_PICTURE.lastIndex = state.pos;
  const match = WHOLE_PICTURE.exec(state.src);
  if (!match) return false;
  if (!silent) {
    const token = state.push('image', 'img', 0);
    token.content = match[1] ?? '';
    token.attrs = [['src', (match[2] ?? '').replace(/\\(.)/g, '$1')]];
  }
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
parser.block.ruler.at('heading', heading, { alt: ['paragraph', 'reference', 'blockquote'] });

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

/** Every picture becomes a paragraph of its own. */
const withPicturesApart = (text: string) =>
  text.replace(ANY_PICTURE, (picture) => `\n\n${picture}\n\n`);

export const parseMarkdown = (text: string): MarkdownNode[] =>
  nest(parser.parse(withPicturesApart(text), {}));
