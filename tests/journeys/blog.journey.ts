import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { passGate, pressBack, receiveLink, withApp } from './app.ts';

const app = withApp();
const { open, deviceCalls } = app;

const BLOG_LINK = 'kavunifamily://app/family/wiki';
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

async function openBlog(device = {}) {
  const page = await open(device, { signedIn: true, link: BLOG_LINK });
  await passGate(page);
  await page.getByRole('button', { name: 'Search in blog posts' }).waitFor();
  return page;
}

// Must be the first test: the later ones leave the device signed in
test('opens a blog post from a link without an account, and further posts from there', async () => {
  const page = await open({}, { link: 'https://www.kavuni.com/en/names-for-feelings/' });
  await heading(page, 'Finding Names for Feelings').waitFor();
  await page.getByRole('link', { name: 'When a Feeling Gets Too Big' }).click();
  await heading(page, 'When a Feeling Gets Too Big').waitFor();

  await receiveLink(page, 'kavunifamily://wiki?slug=gone');
  await heading(page, 'When a Feeling Gets Too Big').waitFor({ state: 'detached' });
  await page.getByText('There is no content here yet').waitFor();
  await page.getByLabel('Go Back').click();
  await page.getByTestId('welcomeText').waitFor();
});

test('shares a blog post, and opens others from its links, related posts and categories', async () => {
  const page = await openBlog();
  await page.getByRole('button', { name: 'Getting Ready for Sleep' }).click();
  await heading(page, 'Getting Ready for Sleep').waitFor();
  await page.getByLabel('share').click();
  const shareCall = (await deviceCalls(page)).find(({ what }) => what === 'share');
  expect(JSON.stringify(shareCall?.detail)).toContain(
    'https://www.kavuni.com/en/getting-ready-for-sleep/',
  );

  await page.getByRole('link', { name: 'A Day in Pictures' }).click();
  await heading(page, 'A Day in Pictures').waitFor();
  await pressBack(page);
  await heading(page, 'A Day in Pictures').waitFor({ state: 'detached' });
  await heading(page, 'When nights stay difficult').scrollIntoViewIfNeeded();
  await heading(page, 'Discover Related').scrollIntoViewIfNeeded();
  const relatedTitle = 'Trying New Foods Without Pressure';
  await page.getByRole('button', { name: relatedTitle }).last().click();
  await heading(page, relatedTitle).waitFor();
  await pressBack(page);
  await heading(page, relatedTitle).waitFor({ state: 'detached' });

  await pressBack(page);
  await page.getByRole('button', { name: 'Daily Life' }).click();
  await page.getByRole('button', { name: 'A Day in Pictures' }).waitFor();
  await expect
    .poll(() => page.getByRole('button', { name: 'Getting Ready for Sleep' }).count())
    .toBe(0);

  for (const [category, post] of [
    ['feelings', 'Finding Names for Feelings'],
    ['play', 'My Turn, Your Turn'],
  ]) {
    await receiveLink(page, `${BLOG_LINK}/category/${category}`);
    await page.getByRole('button', { name: post }).last().click();
    await heading(page, post).waitFor();
  }
});

test('shows the results for the latest search text when an earlier response is late', async () => {
  const page = await openBlog();
  await page.getByRole('button', { name: 'Search in blog posts' }).click();
  const field = page.getByRole('textbox', { name: 'Type a word' });
  app.system.backend.faults.set('/search', { kind: 'delay', delay: 3000, times: 1 });
  await field.fill('pictures');
  await field.fill('toothpaste');
  const result = page.getByRole('button', { name: 'Brushing Teeth in Small Steps' });
  await result.waitFor();
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  await page.getByText('1 matches found').waitFor();
  await result.click();
  await heading(page, 'Brushing Teeth in Small Steps').waitFor();

  // A deep link opens the search outside of the blog
  await field.waitFor({ state: 'detached' });
  await receiveLink(page, 'kavunifamily://app/family/search');
  await field.fill('bath');
  await page.getByRole('button', { name: 'Getting Ready for Sleep' }).click();
  await heading(page, 'Getting Ready for Sleep').waitFor();

  await field.waitFor({ state: 'detached' });
  await receiveLink(page, 'kavunifamily://app/family/search?type=game');
  await field.fill('puzzles');
  await page.getByRole('button', { name: 'Picture Puzzles' }).click();
  await heading(page, 'Picture Puzzles').waitFor();
});

test('loads the blog once the service is available, and shows it offline after a restart', async () => {
  const { faults } = app.system.backend;
  faults.set('com.kavuni.wiki.WikiService/List', { kind: 'drop' });
  const page = await openBlog({ platform: 'ios' });
  await page.getByText('Please check your internet connection').waitFor();
  faults.clear();
  const post = page.getByRole('button', { name: 'Getting Ready for Sleep' });
  await post.waitFor();
  faults.set('*', { kind: 'drop' });
  await page.reload();
  await passGate(page);
  await post.waitFor();
  faults.clear();
});
