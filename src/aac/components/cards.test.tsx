import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { PageLink, PageLinkVisual } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { LinkCardView } from './cards.tsx';

test.each([90, 400])("puts a folder's title below its tab on a card %i points high", (height) => {
  const link = PageLink.create({ title: 'food', visual: PageLinkVisual.FOLDER });
  const look = { displayType: 'ImageLabel', cardColor: 'white', borderColor: 'black' };
  const { container } = render(
    <LinkCardView
      {...look}
      link={link}
      pageNumber={0}
      width={200}
      height={height}
      borderWidth={2}
    />,
  );
  // The outline begins at the lower edge of the tab, in the middle of the border.
  const outline = container.querySelector('path')?.getAttribute('d') ?? '';
  const tabBottom = Number(/^M\S+ (\S+)/.exec(outline)?.[1]) + 1;
  const folder = screen.getByText('food').parentElement?.parentElement as HTMLElement;
  const { marginTop, paddingTop } = getComputedStyle(folder);
  expect(Number.parseFloat(marginTop) + Number.parseFloat(paddingTop)).toBeGreaterThanOrEqual(
    tabBottom,
  );
});
