const { spawnSync } = require('node:child_process');

/** Returns the first eight digits of the current commit's hash, or zeros if git fails. */
exports.shortRevision = () => {
  const { status, stdout } = spawnSync('git', ['rev-parse', 'HEAD'], {
    cwd: __dirname,
    encoding: 'utf8',
  });
  return status === 0 ? stdout.slice(0, 8) : '00000000';
};
