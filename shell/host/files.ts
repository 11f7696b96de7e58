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
import type { Fence } from './fence.ts';
import { attempt } from './result.ts';

type HostFiles = Pick<
  Host,
  Extract<keyof Host, `fs_${string}`> | 'read_packaged' | 'download_file'
>;

const packaged = join(dirname(fileURLToPath(import.meta.url)), '../../src/assets/packaged');

export function createFiles(fence: Fence, temporaryDirectory: string): HostFiles {
  const temporaryName = () => join(temporaryDirectory, randomUUID());

  // Readers, and a crash half way, must never meet an incomplete file.
  const replaceFile = (path: string, write: (temporary: string) => void) =>
    attempt(() => {
      const target = fence(path);
      const temporary = temporaryName();
      try {
        write(temporary);
        renameSync(temporary, target);
      } finally {
        rmSync(temporary, { force: true });
      }
    });

  async function download(address: string, path: string) {
    const target = fence(path);
    if (!/^https?:$/.test(new URL(address).protocol)) throw new Error('not a web address');
    const answer = await fetch(address);
    if (!answer.ok || !answer.body) throw new Error(`status ${answer.status}`);
    const temporary = temporaryName();
    try {
      await pipeline(Readable.fromWeb(answer.body as ReadableStream), createWriteStream(temporary));
      // A hotel's network answers everything with its sign-in page, as if all were well.
      const [beginning] = await createReadStream(temporary, {
        end: 99,
        encoding: 'utf8',
      }).toArray();
      if (/^\s*<(!doctype )?html/i.test(beginning)) throw new Error('a web page came instead');
      renameSync(temporary, target);
    } finally {
      rmSync(temporary, { force: true });
    }
  }

  return {
    fs_mkdir: (path) =>
      attempt(() => {
        mkdirSync(fence(path), { recursive: true });
      }),
    fs_ls: (path) => attempt(() => readdirSync(fence(path))),
    fs_exists: (path) => attempt(() => existsSync(fence(path))).value ?? false,
    fs_readText: (path) =>
      attempt(() => new TextDecoder('utf-8', { fatal: true }).decode(readFileSync(fence(path)))),
    fs_createText: (path, text) => replaceFile(path, (file) => writeFileSync(file, text)),
    fs_readBinary: (path) => attempt(() => new Uint8Array(readFileSync(fence(path)))),
    fs_createBinary: (path, bytes) => replaceFile(path, (file) => writeFileSync(file, bytes)),
    fs_unlink: (path) => attempt(() => unlinkSync(fence(path))),
    fs_mv: (from, to) => attempt(() => renameSync(fence(from), fence(to))),
    fs_cp: (from, to) => attempt(() => cpSync(fence(from), fence(to), { recursive: true })),
    read_packaged: (file) =>
      attempt(() => {
        if (!/^[\w/-]+$/.test(file)) throw new Error(`no packaged file: ${file}`);
        return new Uint8Array(readFileSync(join(packaged, file)));
      }),
    download_file(address, target) {
      download(address, target).catch((error: Error) =>
        // The address may carry a token, so it stays out of the log.
        console.warn(`download to ${target} failed:`, error.cause ?? error.message),
      );
    },
  };
}
