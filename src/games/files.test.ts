import { expect, test } from 'vitest';
import { installTestHost } from '../../shell/testing/host.ts';

const { directories } = installTestHost();

test('finds drawings after an update has moved the folder of the app, and skips deleted ones', async () => {
  const { mockDevice } = await import('../../shell/testing/device.ts');
  mockDevice({ platform: 'ios', info: { ...directories } });
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { storage, upsertRows } = await import('#sdk/storage/index.ts');
  const { getFiles } = await import('./files.ts');
  const { documentDirectory } = directories;
  const previousDirectory = documentDirectory.replace(/[^/]+(?=\/[^/]+$)/, 'before-the-update');
  mkdir(`${documentDirectory}/scenes`);
  for (const name of ['tree', 'a house#1'])
    createText(`${documentDirectory}/scenes/${name}.png`, '');
  const rows = [
    ['tree', `${previousDirectory}/scenes/tree.png`],
    ['house', `file://${previousDirectory}/scenes/a house#1.png`],
    ['gone', `${documentDirectory}/scenes/gone.png`],
  ].map(([name, path], index) => ['garden', name, path, 'image/png', index]);
  upsertRows(storage().db, 'files', rows as never);
  expect(getFiles('garden').map(({ url }) => url)).toEqual([
    `file://${documentDirectory}/scenes/tree.png?0`,
    `file://${documentDirectory}/scenes/a%20house%231.png?1`,
  ]);
});
