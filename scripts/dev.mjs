import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** The sample shop and the app with live reload; `dev.mjs android` opens it on a phone or an emulator instead of the browser. */
install();
const onPhone = process.argv[2] === 'android';
const server = process.env.KORVANTA_SERVER ?? (onPhone ? '' : 'http://localhost:4100');
const parts = [
  ...(process.env.KORVANTA_SERVER ? [] : [['tsx', 'watch', '--clear-screen=false', 'sample-shop/main.ts']]),
  onPhone ? ['expo', 'run:android'] : ['expo', 'start', '--web'],
].map((args) => spawn('npx', args, { cwd: root, stdio: 'inherit', env: { ...process.env, KORVANTA_SERVER: server } }));

for (const part of parts)
  part.on('exit', (code) => {
    for (const other of parts) other.kill();
    process.exit(code ?? 0);
  });
