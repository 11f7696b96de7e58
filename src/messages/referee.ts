import { readdirSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import protobufjs from 'protobufjs';

/** The schema as another protobuf library reads it: what tests and benchmarks compare with. */
export function loadReferee() {
  const folder = fileURLToPath(new URL('.', import.meta.url));
  const files = (readdirSync(folder, { recursive: true }) as string[])
    // Editors leave hidden ones.
    .filter((file) => file.endsWith('.proto') && !basename(file).startsWith('.'));
  const root = new protobufjs.Root();
  root.resolvePath = (_, target) => (target.startsWith('google/') ? target : folder + target);
  return root.loadSync(files).resolveAll();
}
