import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';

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

/** Waits and tries again while another program installs something, because apt-get then fails at once. */
async function aptGet(...args) {
  const [command, ...rest] = [...(process.getuid?.() === 0 ? [] : ['sudo']), 'apt-get', ...args];
  const env = { ...process.env, LC_ALL: 'C', DEBIAN_FRONTEND: 'noninteractive' };
  for (let tries = 0; tries < 60; tries += 1) {
    const { stderr } = spawnSync(command, rest, { stdio: ['inherit', 'ignore', 'pipe'], encoding: 'utf8', env });
    if (!/could not get lock/i.test(stderr ?? '')) return process.stderr.write(stderr ?? '');
    if (tries === 0) console.log('The system is installing something else. Waiting for it, ten minutes at most …');
    await pause(10_000);
  }
}

async function installFromSystem() {
  if (spawnSync('apt-get', ['--version']).status !== 0) return undefined;
  await aptGet('update', '-qq');
  await aptGet('install', '-y', '-qq', 'chromium');
  return onThisMachine();
}

function installFromPlaywright() {
  spawnSync('npx', ['playwright', 'install', 'chromium'], { stdio: 'inherit', timeout: 300_000 });
  return fromPlaywright();
}

/** Returns the path of a browser. If there is none, installs one. */
export async function browser() {
  const found = onThisMachine() ?? (await fromPlaywright());
  if (found) return found;
  console.log('Installing a browser to test with …');
  const installed = (await installFromSystem()) ?? (await installFromPlaywright());
  if (!installed) throw new Error('No browser to test with. Install Chromium, or name one in CHROMIUM.');
  return installed;
}
