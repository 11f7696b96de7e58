import { expect, it } from 'vitest';
import { installTestHost } from '../../shell/testing/host.ts';
import * as files from './files.ts';

it('returns an error when a file is read before the host object exists', () => {
  const hostMissing = { is_ok: false, error: '$kavuni not found' };
  expect(files.readText('/a')).toEqual(hostMissing);
  expect(files.readBinary('/a')).toEqual(hostMissing);
});

it('creates, copies, moves, lists, reads and deletes files', () => {
  const { documentDirectory } = installTestHost().directories;
  const path = (name: string) => `${documentDirectory}/${name}`;
  files.mkdir(path('folder'));
  files.createText(path('text'), 'text');
  files.createBinary(path('bytes'), new Uint8Array([1]));
  files.cp(path('text'), path('folder/copy'));
  files.mv(path('text'), path('folder/moved'));
  expect(files.ls(path('folder')).value?.sort()).toEqual(['copy', 'moved']);
  files.unlink(path('folder/moved'));
  expect(files.exists(path('folder/moved'))).toBe(false);
  expect(files.readText(path('folder/copy')).value).toBe('text');
  expect(files.readBinary(path('bytes')).value).toEqual(new Uint8Array([1]));
});
