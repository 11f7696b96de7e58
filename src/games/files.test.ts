import { expect, test } from 'vitest';
import { installTestHost } from '../../shell/testing/host.ts';

const { directories } = installTestHost();

test('a drawing is found where the system has moved the app, and one that is gone is not shown', async () => {
  const { pretend } = await import('../../shell/testing/device.ts');
  pretend({ platform: 'ios', info: { ...directories } });
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { storage, upsertRows } = await import('#sdk/storage/index.ts');
  const { getFiles } = await import('./files.ts');
  const { documentDirectory } = directories;
  const before = documentDirectory.replace(/[^/]+(?=\/[^/]+$)/, 'before-the-update');
  mkdir(`${documentDirectory}/scenes`);
  for (const name of ['tree', 'a house#1'])
    createText(`${documentDirectory}/scenes/${name}.png`, '');
  const kept = [
    ['tree', `${before}/scenes/tree.png`],
    ['house', `file://${before}/scenes/a house#1.png`],
    ['gone', `${documentDirectory}/scenes/gone.png`],
  ].map(([name, path], at) => ['garden', name, path, 'image/png', at]);
  upsertRows(storage().db, 'files', kept as never);
  expect(getFiles('garden').map(({ address }) => address)).toEqual([
    `file://${documentDirectory}/scenes/tree.png?0`,
    `file://${documentDirectory}/scenes/a%20house%231.png?1`,
  ]);
});
