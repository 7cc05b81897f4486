import { spawnSync } from 'node:child_process';
import { install, root } from './install.mjs';

/** How quick the app is in a browser slowed down four times; `bench.mjs lists` measures only that file of scripts/bench. */
install();
const args = ['tsx', 'scripts/bench/all.mjs', ...process.argv.slice(2)];
process.exit(spawnSync('npx', args, { cwd: root, stdio: 'inherit' }).status ?? 1);
