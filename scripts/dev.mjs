import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';
import { bundlerAddress, bundlerPort, shopPort } from './ports.mjs';

/** Runs the app with live reload: `npm run dev`, `npm run dev -- till` or `npm run android`. */
install();
const onPhone = process.argv.includes('android');
const entry = process.argv.includes('till') ? 'till' : 'app';
const env = { ...process.env, EXPO_PUBLIC_SHOP_PORT: shopPort, ...(entry === 'till' && { EXPO_PUBLIC_APP: entry }) };
const sampleShop = ['tsx', 'watch', '--clear-screen=false', 'sample-shop/main.ts', ...(onPhone ? [] : [bundlerAddress(entry)])];
const parts = [
  ...(process.env.KORVANTA_SERVER ? [] : [sampleShop]),
  ['expo', onPhone ? 'run:android' : 'start', '--port', bundlerPort(entry)],
].map((args) => spawn('npx', args, { cwd: root, stdio: 'inherit', env }));

for (const part of parts)
  part.on('exit', (code) => {
    for (const other of parts) other.kill();
    process.exit(code ?? 0);
  });
