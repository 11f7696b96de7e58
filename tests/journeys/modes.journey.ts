import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import type { AppWindow } from '../../shell/page/app.ts';
import { journey } from './app.ts';
import { keepSession, login } from './session.ts';

const held = journey();

const follow = (page: Page, path: string) =>
  page.evaluate((link) => {
    (window as unknown as { kavuniApp: AppWindow }).kavuniApp.receiveLink(link);
  }, `kavunifamily://app.kavuni.com${path}`);

async function selectMode(device?: Partial<Device>) {
  const page = await held.open(device);
  await keepSession(page, await login(held.system));
  await page.reload();
  await page.getByText('Developmental test').waitFor();
  await follow(page, '/appselect');
  return page;
}

test('the crossroads lead to the child and, past the gate, to the parents', async () => {
  const page = await selectMode();
  await page.getByTestId('appSelectFamily').click();
  await page.getByText('Grown-Ups only').waitFor();
  await page.reload();
  await page.getByText('Developmental test').waitFor();
  await follow(page, '/appselect');
  await page.getByTestId('appSelectChild').click();
  await page.getByText('Child', { exact: true }).waitFor();
  await expect.poll(() => page.getByTestId('appSelectChild').count()).toBe(0);
});

test('the speech app is announced, with a way to its store and back', async () => {
  const page = await selectMode({ form: 'tablet' });
  await page.getByText('New app from Kavuni').click();
  await page.getByText('Learn More').click();
  const opened = (await held.asked(page)).filter(({ kind }) => kind === 'link');
  expect(JSON.stringify(opened)).toContain('id=com.kavuni.speech');
  await page.getByLabel('Go Back').click();
  await page.getByTestId('appSelectChild').click({ trial: true });
});
