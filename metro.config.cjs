/**
 * Writes the short revision into `build/revision.js` whenever this config is loaded, and makes
 * imports of `./revision.ts` resolve to that file.
 */
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');
const { shortRevision } = require('./scripts/revision.cjs');

const buildFolder = join(__dirname, 'build');
const revisionFile = join(buildFolder, 'revision.js');
mkdirSync(buildFolder, { recursive: true });
writeFileSync(revisionFile, `export const COMMIT_SHORT_REV = '${shortRevision()}';\n`);

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    // Compares the import text exactly, whichever folder it comes from; other names go to the
    // usual resolver.
    resolveRequest: (context, name, platform) =>
      name === './revision.ts'
        ? { type: 'sourceFile', filePath: revisionFile }
        : context.resolveRequest(context, name, platform),
  },
});
