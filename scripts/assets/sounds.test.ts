import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { sounds } from '#assets/sounds/index.ts';

test('every sound leads to its file', () => {
  const found = Object.entries(sounds);
  expect(found.length).toBeGreaterThan(30);
  for (const [name, address] of found) {
    expect(String(address)).toContain(name);
    expect(existsSync(`src/assets/sounds/${name}`), name).toBe(true);
  }
});
