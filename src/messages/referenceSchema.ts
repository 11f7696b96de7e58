import { readdirSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import protobufjs from 'protobufjs';

/** Loads the schema with another protobuf library, for comparison in tests and benchmarks. */
export function loadReferenceSchema() {
  const folder = fileURLToPath(new URL('.', import.meta.url));
  const files = (readdirSync(folder, { recursive: true }) as string[])
    // Some editors leave hidden files.
    .filter((file) => file.endsWith('.proto') && !basename(file).startsWith('.'));
  const root = new protobufjs.Root();
  root.resolvePath = (_, target) => (target.startsWith('google/') ? target : folder + target);
  return root.loadSync(files).resolveAll();
}
