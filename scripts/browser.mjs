import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

const KNOWN = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];

function onThisMachine() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const find = process.platform === 'win32' ? 'where' : 'which';
  for (const name of KNOWN) {
    const found = spawnSync(find, [name], { encoding: 'utf8' });
    if (found.status === 0) return found.stdout.split('\n')[0].trim();
  }
  const mac = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';
  return existsSync(mac) ? mac : undefined;
}

async function fromPlaywright() {
  const { chromium } = await import('@playwright/test');
  return existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined;
}

function installFromSystem() {
  if (spawnSync('apt-get', ['--version']).status !== 0) return undefined;
  const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
  for (const args of [
    ['update', '-qq'],
    ['install', '-y', '-qq', 'chromium'],
  ]) {
    const [command, ...rest] = [...sudo, 'apt-get', ...args];
    spawnSync(command, rest, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  }
  return onThisMachine();
}

function installFromPlaywright() {
  spawnSync('npx', ['playwright', 'install', 'chromium'], { stdio: 'inherit', timeout: 300_000 });
  return fromPlaywright();
}

/** A browser for the journeys: one that is there, else the system's package, else Playwright's download. */
export async function browser() {
  const found = onThisMachine() ?? (await fromPlaywright());
  if (found) return found;
  console.log('Installing a browser to test with …');
  const installed = installFromSystem() ?? (await installFromPlaywright());
  if (!installed) throw new Error('No browser to test with. Install Chromium, or name one in CHROMIUM.');
  return installed;
}
