import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const { directories } = installTestHost();
vi.mock('./ChildDashboard.tsx', () => ({ ChildDashboard: () => null }));

test('deletes outdated versions of a game when child mode opens', async () => {
  vi.resetModules();
  mockDevice({ info: { ...directories } });
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { gamesDir, installedVersionsOfGame } = await import('#games/packages.ts');
  const { default: ChildApp } = await import('./index.tsx');
  for (const version of ['1.0.0', '1.1.0']) {
    mkdir(`${gamesDir}/g/${version}`);
    createText(`${gamesDir}/g/${version}/kavuni.json`, '{}');
  }
  expect(installedVersionsOfGame('g')).toHaveLength(2);
  render(<ChildApp />);
  await expect.poll(() => installedVersionsOfGame('g')).toEqual(['1.1.0']);
});
