import { spawnSync } from 'node:child_process';
import { install, root } from './install.mjs';

/** Runs the benchmarks. `npm run bench -- lists` runs only scripts/bench/lists.mjs. */
install();
const args = ['tsx', 'scripts/bench/all.mjs', ...process.argv.slice(2)];
process.exit(spawnSync('npx', args, { cwd: root, stdio: 'inherit' }).status ?? 1);
