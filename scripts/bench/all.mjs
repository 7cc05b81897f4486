import { readdirSync } from 'node:fs';
import { build } from '../build.mjs';
import { startVisit } from '../openApp.mjs';

/**
 * Runs the benchmarks in this folder: all, or only those that the arguments name. Each benchmark exports a function that gets a
 * browser with a fresh sample shop, and returns rows of `{ what, value, unit, goal, note }`. Set KORVANTA_APP to measure another
 * build.
 */
const asked = process.argv.slice(2);
const subjects = readdirSync(new URL('.', import.meta.url))
  .map((file) => file.replace('.mjs', ''))
  .filter((name) => !['all', 'measure'].includes(name) && (asked.length === 0 || asked.includes(name)));

const app = process.env.KORVANTA_APP ?? (await build('web'));
const written = (value, unit) => `${unit === 'times' ? value.toFixed(2) : Math.round(value)} ${unit}`;

console.log(`\n${''.padEnd(62)}${'measured'.padEnd(14)}goal`);
for (const subject of subjects) {
  const { default: measure } = await import(`./${subject}.mjs`);
  const visit = await startVisit({ app });
  const rows = await measure(visit)
    .catch((error) => {
      process.exitCode = 1;
      console.log(`${subject} could not be measured: ${error.message}`);
      return [];
    })
    .finally(visit.close);
  for (const { what, value, unit = 'ms', goal, note = '' } of rows) {
    const aim = goal === undefined ? '' : `${goal} ${unit}${value > goal ? ', missed' : ''}`;
    console.log(`${what.padEnd(62)}${written(value, unit).padEnd(14)}${aim.padEnd(20)}${note}`.trimEnd());
  }
}
