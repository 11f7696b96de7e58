import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { sounds } from '#assets/sounds/index.ts';

test('has a file for every sound', () => {
  const entries = Object.entries(sounds);
  expect(entries.length).toBeGreaterThan(30);
  for (const [name, url] of entries) {
    expect(String(url)).toContain(name);
    expect(existsSync(`src/assets/sounds/${name}`), name).toBe(true);
  }
});
