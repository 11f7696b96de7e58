import type { Page } from 'playwright-core';
import { SAMPLE_FAMILY } from './session.ts';

/** As a phone's suggestion or a paste leaves an address. */
export const suggested = (email: string) => `${email} `;

export async function logIn(page: Page, { email, password } = SAMPLE_FAMILY): Promise<void> {
  await page.getByTestId('loginEmailInput').fill(suggested(email));
  await page.getByTestId('loginPasswordInput').fill(password);
  await page.getByTestId('nextButton').click();
}

export async function registerAs(page: Page, email: string): Promise<void> {
  await page.getByTestId('registerEmailInput').fill(suggested(email));
  await page.getByTestId('nextButton').click();
  await page.getByTestId('registerPasswordInput').fill('playtime');
  // A child's finger on it: no more than one account may come of this.
  await page.getByTestId('registerButton').evaluate((button: HTMLElement) => {
    for (let press = 0; press < 5; press++) button.click();
  });
}

/** Chooses who signs in on the sheet that plays a provider. */
export async function signInAs(page: Page, email: string): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(email);
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
}
