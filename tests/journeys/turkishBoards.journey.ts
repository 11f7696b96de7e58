import { expect, test } from 'vitest';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { journey } from './app.ts';
import { login } from './session.ts';

const held = journey();

test('the boards speak Turkish with a Turkish family, for touched words and for typed ones', async () => {
  const tokens = await login(held.system);
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  await caller.call(services['kavuni.v2.ApiService'].updateProfile, {
    profile: { id: claimsOf(tokens).sub, language: 'tr' },
    fields: { paths: ['language'] },
  });
  const page = await held.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const card = (word: string) => page.getByLabel(word, { exact: true }).first();
  const touch = (word: string) => card(word).click();
  /** What comes up or is uncovered takes no touch at once. */
  const pause = () => page.waitForTimeout(TREMOR_MS);
  async function choose(word: string, form: string) {
    await card(word).hover();
    await page.mouse.down();
    await card(form).waitFor();
    await page.mouse.up();
    await pause();
    await touch(form);
    await card('olumsuz').waitFor({ state: 'detached' });
    await pause();
  }
  const sentence = page.getByTestId('sentence');

  await touch('tüm sözcükler');
  await touch('yiyecekler');
  await choose('elma', 'elmayı');
  await choose('yemek istemek', 'yemek istiyorum');
  await expect.poll(() => sentence.getAttribute('aria-label')).toBe('elmayı yemek istiyorum');

  await page.getByTestId('bar-keyboard').click();
  await page.getByTestId('typedText').fill('IŞIĞI YARIN');
  await page.getByTestId('typedText').press('Enter');
  const whole = 'elmayı yemek istiyorum ışığı yarın';
  await expect.poll(() => sentence.getAttribute('aria-label')).toBe(whole);
  await sentence.click();
  await expect
    .poll(async () => (await held.asked(page)).findLast(({ kind }) => kind === 'speech')?.what)
    .toBe(whole);
});
