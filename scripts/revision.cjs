const { spawnSync } = require('node:child_process');

/** The source's revision in eight digits; zeros where git does not know it. */
exports.shortRevision = () => {
  const { status, stdout } = spawnSync('git', ['rev-parse', 'HEAD'], {
    cwd: __dirname,
    encoding: 'utf8',
  });
  return status === 0 ? stdout.slice(0, 8) : '00000000';
};
