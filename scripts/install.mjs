import { spawnSync } from 'node:child_process';
import { mkdirSync, rmdirSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** The project's folder, whatever folder the command was started in. */
export const root = fileURLToPath(new URL('..', import.meta.url));

const changed = (file) => statSync(root + file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** npm writes down what it has installed, so what it wrote must not be older than the lock file. */
const isInstalled = () => changed('node_modules/.package-lock.json') + 5000 > changed('package-lock.json');

/** Installs the packages where they are missing or the lock file has changed since. */
export function install() {
  if (isInstalled()) return;
  const turn = `${root}.installing`;
  try {
    mkdirSync(turn);
  } catch {
    throw new Error(`Another command is installing packages. Wait for it, or remove ${turn} when none is.`);
  }
  console.log('Installing packages, a minute or two the first time …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit' });
  rmdirSync(turn);
  if (status !== 0) process.exit(status ?? 1);
}
