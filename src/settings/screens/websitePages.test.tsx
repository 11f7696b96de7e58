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

const NEW_URL = 'https://www.example.com/privacy/';

test.each([
  ['kid', {}, privacyPages.kid],
  ['kid', { 'i18n.en.privacy.kid': NEW_URL }, NEW_URL],
  ['relva', {}, privacyPages.main],
  ['relva', { 'i18n.en.privacy.relva': NEW_URL }, NEW_URL],
] as const)(
  'in the edition "%s" with the text overrides %o, the privacy page shows %s',
  (id, remoteTexts, url) => {
    deviceinfo.edition = id;
    Translator.setProvider(remoteTexts);
    render(<PrivacyPage />);
    expect(screen.getByTitle(url).getAttribute('src')).toBe(url);
  },
);
