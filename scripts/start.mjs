import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** The built app and the sample shop behind one address; `start.mjs till` serves the till alone. */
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
