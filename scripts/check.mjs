import { install } from './install.mjs';

/** Checks types, lint, import rules, exports and texts at the same time. Takes only seconds. */
install();
const { run } = await import('./build.mjs');
const checks = {
  types: ['npx', ['tsc', '--noEmit']],
  lint: ['npx', ['biome', 'check', '--error-on-warnings']],
  folders: ['node', ['scripts/folders.mjs']],
  exports: ['node', ['scripts/exports.mjs']],
  texts: ['node', ['scripts/texts.mjs']],
  phrases: ['npx', ['tsx', 'scripts/phrases.mjs']],
};

const results = await Promise.all(
  Object.entries(checks).map(async ([name, [command, args]]) => {
    const log = await run(command, args);
    if (log !== undefined) console.log(`${name} failed:\n${log}`);
    return log === undefined;
  }),
);
const failed = results.filter((good) => !good).length;
console.log(`Checks: ${results.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
