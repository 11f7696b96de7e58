import { render, screen, waitFor } from '@testing-library/react';
import { Image } from 'react-native';
import { expect, test, vi } from 'vitest';
import { MarkdownView } from './MarkdownView.tsx';
import { parseMarkdown } from './parse.ts';

const nodeTypes = (text: string) => parseMarkdown(text).map(({ type }) => type);

test('parses headings without a space after #, and puts images into paragraphs of their own', () => {
  expect(nodeTypes('###Who can take part?\ntext')).toEqual(['heading', 'paragraph']);
  expect(nodeTypes('#######seven')).toEqual(['paragraph']);
  expect(nodeTypes('```\n#include\n```')).toEqual(['fence']);
  expect(nodeTypes('a ![x](//h/a.png) b ![y](//h/b.png)')).toHaveLength(4);
});

test("adds a width to an image's URL, and ignores the size given in the text", async () => {
  const getSize = vi
    .spyOn(Image, 'getSize')
    .mockImplementation((_uri, onSuccess) => onSuccess?.(400, 200));
  const text = '![Bed](//pictures.example/a\\_b.png "Title" =300x200)';
  render(<MarkdownView>{text}</MarkdownView>);
  await screen.findByLabelText('Bed');
  expect(getSize.mock.calls[0]?.[0]).toMatch(
    /^https?:\/\/pictures\.example\/a_b\.png\?q=80&w=\d+$/,
  );
});

test('shows HTML tags and javascript links as plain text', () => {
  const text =
    '<script>alert(1)</script> <img src=x onerror=alert(1)>\n\n[bad](javascript:alert(1)) [good](https://example.org)';
  const { container } = render(<MarkdownView>{text}</MarkdownView>);
  expect(container.querySelector('script, img, a')).toBeNull();
  expect(screen.getAllByRole('link').map(({ textContent }) => textContent)).toEqual(['good']);
  expect(container.textContent).toContain('<script>alert(1)</script>');
});

test.each([
  ['[![Film](//h/a.png)](https://example.org)', 'Film'],
  ['[![](//h/a.png)](https://example.org)', 'https://example.org'],
  ['[![Film](//h/a.png) Watch it](https://example.org)', 'Watch it'],
  ['1. One\n\n   ![a](//h/a.png)\n\n   Two\n1. Three', '1.OneTwo2.Three'],
  ['|a|\n|-|\n|![a](//h/a.png) one<br>two|', 'aone\ntwo'],
  ['![Bed](//h/a.png "A bed (new)")', ''],
])('renders %j as the text %j', (text, expectedText) => {
  expect(render(<MarkdownView>{text}</MarkdownView>).container.textContent).toBe(expectedText);
});

const MEGABYTE = 1_000_000;
const repeatToMegabyte = (piece: string) => piece.repeat(Math.ceil(MEGABYTE / piece.length));

test.each([
  ...['![', '![](', '![a](//b ', '\n#a #'].map((piece) => [piece, repeatToMegabyte(piece)]),
  ['pictures in a link', `[${repeatToMegabyte('![](//a)')}](//b)`],
])('parses a megabyte of "%s" in less than ten seconds', (_, text = '') => {
  // Measure CPU time, since other processes may slow the test down.
  const cpuBefore = process.cpuUsage();
  parseMarkdown(text);
  expect(process.cpuUsage(cpuBefore).user / 1000).toBeLessThan(10_000);
});

test('renders a text of a thousand paragraphs in several steps', async () => {
  const text = Array.from({ length: 1000 }, (_, index) => `paragraph ${index}`).join('\n\n');
  const { container } = render(<MarkdownView>{text}</MarkdownView>);
  // `getByText` after every step would take longer than rendering.
  const isComplete = () => container.textContent?.endsWith('paragraph 999');
  expect(container.textContent).toContain('paragraph 0');
  expect(isComplete()).toBe(false);
  await waitFor(() => expect(isComplete()).toBe(true));
});
