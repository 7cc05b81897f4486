import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** Builds the app where it has changed and runs the browser journeys; further words go to Playwright. */
install();
const { build } = await import('./build.mjs');
const { browser } = await import('./browser.mjs');
const [folder, chromium] = await Promise.all([build('web'), browser()]);
// After the app, not beside it: two bundlers at once are too much for a small machine.
const till = await build('web', { entry: 'till' });
const args = ['playwright', 'test', ...process.argv.slice(2)];
const env = { ...process.env, KORVANTA_APP: folder, KORVANTA_TILL: till, CHROMIUM: chromium };
spawn('npx', args, { cwd: root, stdio: 'inherit', env }).on('exit', (code) => process.exit(code ?? 1));
