import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** The path of the project's folder, with a slash at its end. */
export const root = fileURLToPath(new URL('..', import.meta.url));

const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');

/** This file is written after the installation, so that an interrupted installation starts again. */
const mark = `${root}node_modules/.installed-from`;
/** This file contains the id of the process that is installing packages. */
const turn = `${root}.installing`;

function isRunning(id) {
  try {
    return id > 0 && process.kill(id, 0);
  } catch {
    return false;
  }
}

/** Installs the packages if they are missing or if the lock file has changed. */
export function install() {
  const wanted = createHash('sha256')
    .update(read(`${root}package-lock.json`))
    .digest('hex');
  if (read(mark) === wanted) return;
  if (isRunning(Number(read(turn)))) throw new Error('Another command is installing packages. Wait for it.');
  writeFileSync(turn, String(process.pid));
  console.log('Installing packages, a minute or two the first time …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit' });
  rmSync(turn);
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(mark, wanted);
}
