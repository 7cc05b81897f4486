import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** Serves the built app and the sample shop at one address. `start.mjs till` serves the till instead of the whole app. */
install();
const { build } = await import('./build.mjs');
console.log('Building the app where it has changed …');
const folder = await build('web', { entry: process.argv[2] }).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
spawn('npx', ['tsx', 'sample-shop/main.ts', folder], { cwd: root, stdio: 'inherit' }).on('exit', (code) =>
  process.exit(code ?? 0),
);
