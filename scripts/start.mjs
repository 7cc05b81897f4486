import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

install();
const { build } = await import('./build.mjs');
console.log('Building the app where it has changed …');
const folder = await build('web').catch((error) => {
  console.error(error.message);
  process.exit(1);
});
spawn('npx', ['tsx', 'sample-shop/main.ts', folder], { cwd: root, stdio: 'inherit' }).on('exit', (code) =>
  process.exit(code ?? 0),
);
