import { expect, test } from 'vitest';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { withApp } from './app.ts';
import { login } from './session.ts';

const app = withApp();

test('speaks Turkish sentences of touched and typed words on the boards of a Turkish family', async () => {
  const tokens = await login(app.system);
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  await caller.call(services['kavuni.v2.ApiService'].updateProfile, {
    profile: { id: claimsOf(tokens).sub, language: 'tr' },
    fields: { paths: ['language'] },
  });
  const page = await app.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const card = (word: string) => page.getByLabel(word, { exact: true }).first();
  const clickCard = (word: string) => card(word).click();
  /** Buttons that have just appeared ignore touches for a moment. */
  const waitForTremorTime = () => page.waitForTimeout(TREMOR_MS);
  async function chooseForm(word: string, form: string) {
    await card(word).hover();
    await page.mouse.down();
    await card(form).waitFor();
    await page.mouse.up();
    await waitForTremorTime();
    await clickCard(form);
    await card('olumsuz').waitFor({ state: 'detached' });
    await waitForTremorTime();
  }
  const sentence = page.getByTestId('sentence');

  await clickCard('tüm sözcükler');
  await clickCard('yiyecekler');
  await chooseForm('elma', 'elmayı');
  await chooseForm('yemek istemek', 'yemek istiyorum');
  await expect.poll(() => sentence.getAttribute('aria-label')).toBe('elmayı yemek istiyorum');

  await page.getByTestId('bar-keyboard').click();
  await page.getByTestId('typedText').fill('IŞIĞI YARIN');
  await page.getByTestId('typedText').press('Enter');
  const fullSentence = 'elmayı yemek istiyorum ışığı yarın';
  await expect.poll(() => sentence.getAttribute('aria-label')).toBe(fullSentence);
  await sentence.click();
  await expect
    .poll(async () => (await app.deviceCalls(page)).findLast(({ kind }) => kind === 'speech')?.what)
    .toBe(fullSentence);
});
