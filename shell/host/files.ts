import { randomUUID } from 'node:crypto';
import {
  cpSync,
  createReadStream,
  createWriteStream,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  unlinkSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';
import { fileURLToPath } from 'node:url';
import type { Host } from '#sdk/native/host.ts';
import type { CheckPath } from './checkPath.ts';
import { attempt } from './result.ts';

type HostFiles = Pick<
  Host,
  Extract<keyof Host, `fs_${string}`> | 'read_packaged' | 'download_file'
>;

const packagedFolder = join(dirname(fileURLToPath(import.meta.url)), '../../src/assets/packaged');

export function createFiles(checkPath: CheckPath, temporaryDirectory: string): HostFiles {
  const temporaryPath = () => join(temporaryDirectory, randomUUID());

  // Renames a temporary file, so that `path` never has an incomplete file, even after a crash.
  const writeFile = (path: string, write: (newFile: string) => void) =>
    attempt(() => {
      const targetPath = checkPath(path);
      const newFile = temporaryPath();
      try {
        write(newFile);
        renameSync(newFile, targetPath);
      } finally {
        rmSync(newFile, { force: true });
      }
    });

  async function download(url: string, path: string) {
    const targetPath = checkPath(path);
    if (!/^https?:$/.test(new URL(url).protocol)) throw new Error('not an HTTP URL');
    const response = await fetch(url);
    if (!response.ok || !response.body)
      throw new Error(`the file download failed with HTTP status ${response.status}`);
    const newFile = temporaryPath();
    try {
      await pipeline(Readable.fromWeb(response.body as ReadableStream), createWriteStream(newFile));
      // A hotel's Wi-Fi may respond to any request with its sign-in page and status 200.
      const [beginning] = await createReadStream(newFile, {
        end: 99,
        encoding: 'utf8',
      }).toArray();
      if (/^\s*<(!doctype )?html/i.test(beginning)) throw new Error('the response is a web page');
      renameSync(newFile, targetPath);
    } finally {
      rmSync(newFile, { force: true });
    }
  }

  return {
    fs_mkdir: (path) =>
      attempt(() => {
        mkdirSync(checkPath(path), { recursive: true });
      }),
    fs_ls: (path) => attempt(() => readdirSync(checkPath(path))),
    fs_exists: (path) => attempt(() => existsSync(checkPath(path))).value ?? false,
    fs_readText: (path) =>
      attempt(() =>
        new TextDecoder('utf-8', { fatal: true }).decode(readFileSync(checkPath(path))),
      ),
    fs_createText: (path, text) => writeFile(path, (file) => writeFileSync(file, text)),
    fs_readBinary: (path) => attempt(() => new Uint8Array(readFileSync(checkPath(path)))),
    fs_createBinary: (path, bytes) => writeFile(path, (file) => writeFileSync(file, bytes)),
    fs_unlink: (path) => attempt(() => unlinkSync(checkPath(path))),
    fs_mv: (from, to) => attempt(() => renameSync(checkPath(from), checkPath(to))),
    fs_cp: (from, to) => attempt(() => cpSync(checkPath(from), checkPath(to), { recursive: true })),
    read_packaged: (file) =>
      attempt(() => {
        if (!/^[\w/-]+$/.test(file)) throw new Error(`no packaged file: ${file}`);
        return new Uint8Array(readFileSync(join(packagedFolder, file)));
      }),
    download_file(url, target) {
      download(url, target).catch((error: Error) =>
        // Don't log the URL, which may contain a token.
        console.warn(`download to ${target} failed:`, error.cause ?? error.message),
      );
    },
  };
}
