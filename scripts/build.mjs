import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { root } from './install.mjs';
import { splitCommon } from './splitCommon.mjs';

const SOURCES = [
  'src',
  'assets',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'index.js',
  'package-lock.json',
  'scripts/splitCommon.mjs',
];

function* filesOf(path) {
  if (!existsSync(path)) return;
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesOf(`${path}/${name}`);
}

/** Returns a hash of the settings and of all files in `SOURCES` except tests. */
function fingerprint(settings) {
  const hash = createHash('sha256').update(JSON.stringify(settings));
  for (const source of SOURCES)
    for (const file of filesOf(root + source)) if (!/\.test\.tsx?$/.test(file)) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

const buildVariables = () =>
  Object.fromEntries(Object.entries(process.env).filter(([name]) => /^(KORVANTA|EXPO_PUBLIC)_/.test(name)));

/** The possible builds: the app, the till alone, and for benchmarks an empty page and the app with its gallery. */
const ENTRIES = {
  app: {},
  till: { EXPO_PUBLIC_APP: 'till' },
  empty: { KORVANTA_ROUTES: './scripts/emptyPage' },
  gallery: { EXPO_PUBLIC_GALLERY: '1' },
};

/** A real Android release contains compiled code. This build keeps plain JavaScript, so that it can run without a phone. */
const PLAIN = ['--no-bytecode', '--no-minify'];

/** Builds into a folder in dist/, unless nothing has changed since the last build. Returns the folder. */
export async function build(platform, { entry = 'app', quiet = true } = {}) {
  const folder = `${root}dist/${platform}${entry === 'app' ? '' : `-${entry}`}`;
  const env = { ...buildVariables(), ...ENTRIES[entry] };
  const args = ['expo', 'export', '--platform', platform, '--output-dir', folder, ...(platform === 'android' ? PLAIN : [])];
  const mark = `${folder}/.built-from`;
  const wanted = fingerprint({ env, args });
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return folder;

  rmSync(folder, { recursive: true, force: true });
  const log = await run('npx', args, { ...env, EXPO_OFFLINE: '1', CI: '1', EXPO_NO_TELEMETRY: '1' }, quiet);
  if (log !== undefined) throw new Error(`The ${platform} build failed:\n${log}`);
  if (platform === 'web') splitCommon(folder);
  writeFileSync(mark, wanted);
  return folder;
}

/** Returns the path of the file with the whole code of an Android build. */
export function codeOf(folder) {
  const code = `${folder}/_expo/static/js/android/`;
  return code + readdirSync(code).find((name) => name.endsWith('.js'));
}

const COMPILERS = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

/** Compiles an Android build for the phone's engine. Resolves to the errors, or to undefined if there are none. */
export function compile(folder) {
  const compiler = `${root}node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}`;
  return run(compiler, ['-O0', '-w', '-emit-binary', '-out', `${folder}/bundle.hbc`, codeOf(folder)]);
}

/** Runs a command. If the command fails, resolves to its output, and otherwise to undefined. */
export function run(command, args, env = {}, quiet = true) {
  return new Promise((resolve) => {
    let log = '';
    const child = spawn(command, args, { cwd: root, env: { ...process.env, ...env } });
    for (const stream of [child.stdout, child.stderr])
      stream.on('data', (data) => {
        log += data;
        if (!quiet) process.stdout.write(data);
      });
    child.on('close', (status) => resolve(status === 0 ? undefined : log));
  });
}
