import type { Page } from 'playwright-core';
import { SAMPLE_FAMILY } from './session.ts';

/** Adds a space, as phones do after a suggested or pasted e-mail address. */
export const addSpace = (email: string) => `${email} `;

export async function logIn(page: Page, { email, password } = SAMPLE_FAMILY): Promise<void> {
  await page.getByTestId('loginEmailInput').fill(addSpace(email));
  await page.getByTestId('loginPasswordInput').fill(password);
  await page.getByTestId('nextButton').click();
}

export async function registerAs(page: Page, email: string): Promise<void> {
  await page.getByTestId('registerEmailInput').fill(addSpace(email));
  await page.getByTestId('nextButton').click();
  await page.getByTestId('registerPasswordInput').fill('playtime');
  // Repeated presses must not create more than one account
  await page.getByTestId('registerButton').evaluate((button: HTMLElement) => {
    for (let press = 0; press < 5; press++) button.click();
  });
}

/** Signs in on the sheet with which the pretend phone simulates providers such as Google. */
export async function signInAs(page: Page, email: string): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(email);
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
}
