const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');
const { shortRevision } = require('./scripts/revision.cjs');

const folder = join(__dirname, 'build');
const revision = join(folder, 'revision.js');
mkdirSync(folder, { recursive: true });
writeFileSync(revision, `export const COMMIT_SHORT_REV = '${shortRevision()}';\n`);

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    unstable_enablePackageExports: true,
    resolveRequest: (context, name, platform) =>
      name === './revision.ts'
        ? { type: 'sourceFile', filePath: revision }
        : context.resolveRequest(context, name, platform),
  },
});
