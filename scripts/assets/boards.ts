// Writes the words, pages and boards that ship with the app: npx tsx scripts/assets/boards.ts
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { compileBoards } from './boards/compile.ts';

for (const [file, bytes] of Object.entries(compileBoards())) {
  const path = fileURLToPath(new URL(`../../src/assets/packaged/${file}`, import.meta.url));
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, bytes);
  console.log(`${file}: ${bytes.length} bytes`);
}
