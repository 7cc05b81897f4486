import { spawn } from 'node:child_process';
import { install, root } from './install.mjs';

/** Builds both apps for phones if their code has changed, and runs the phone journeys. All arguments go to Playwright. */
install();
const { build } = await import('./build.mjs');
const app = await build('android');
const till = await build('android', { entry: 'till' });
const args = ['playwright', 'test', '--config', 'phone', ...process.argv.slice(2)];
const env = { ...process.env, KORVANTA_APP: app, KORVANTA_TILL: till };
spawn('npx', args, { cwd: root, stdio: 'inherit', env }).on('exit', (code) => process.exit(code ?? 1));
