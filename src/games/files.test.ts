import { expect, test, vi } from 'vitest';
import { pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const { directories } = installTestHost();

test('a picture that a child has made outlives an update, with which an iPhone moves the app', async () => {
  vi.resetModules();
  pretend({ platform: 'ios', info: { ...directories } });
  const { createText, dirs, exists, mkdir } = await import('#sdk/files.ts');
  const { storage, upsertRows } = await import('#sdk/storage/index.ts');
  const { picturesHere, removePicture } = await import('#sdk/storage/pictures.ts');
  const { getFiles } = await import('./files.ts');
  const path = `${dirs.documentDirectory}/scenes/tree.png`;
  mkdir(`${dirs.documentDirectory}/scenes`);
  createText(path, 'a tree');
  const before = path.replace(/^.*(?=\/documents\/)/, '/Containers/Data/Application/8A41');
  upsertRows(storage().db, 'files', [['garden', 'tree', before, 'image/png', 1]]);

  expect(getFiles('garden')).toMatchObject([{ path, address: `file://${path}` }]);
  for (const picture of picturesHere()) removePicture(picture);
  expect(exists(path)).toBe(false);
});
