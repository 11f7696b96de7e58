import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { privacyPages } from '#i18n/addresses.ts';
import { Translator } from '#i18n/lookup.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { PrivacyPage } from './websitePages.tsx';

const { edition } = deviceinfo;
afterEach(() => {
  cleanup();
  deviceinfo.edition = edition;
  Translator.setProvider({});
});

const MOVED = 'https://www.example.com/privacy/';

test.each([
  ['kid', {}, privacyPages.kid],
  ['kid', { 'i18n.en.privacy.kid': MOVED }, MOVED],
  ['relva', {}, privacyPages.main],
  ['relva', { 'i18n.en.privacy.relva': MOVED }, MOVED],
])('the privacy page of the edition %s with %o', (id, corrected, address) => {
  deviceinfo.edition = id;
  Translator.setProvider(corrected);
  render(<PrivacyPage />);
  expect(screen.getByTitle(address).getAttribute('src')).toBe(address);
});
