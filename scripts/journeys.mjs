import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** Builds the app if it has changed, and runs the browser journeys. All arguments are passed to Playwright. */
install();
const { build } = await import('./build.mjs');
const { browser } = await import('./browser.mjs');
const [folder, chromium] = await Promise.all([build('web'), browser()]);
// Build the till after the app, because two bundlers at the same time are too much for a small machine.
const till = await build('web', { entry: 'till' });
const args = ['playwright', 'test', ...process.argv.slice(2)];
const env = { ...process.env, KORVANTA_APP: folder, KORVANTA_TILL: till, CHROMIUM: chromium };
spawn('npx', args, { cwd: root, stdio: 'inherit', env }).on('exit', (code) => process.exit(code ?? 1));
