import { readdirSync } from 'node:fs';
import { build } from '../build.mjs';
import { startVisit } from '../openApp.mjs';
import { calculationTimes, median } from './measure.mjs';

const chosen = process.argv.slice(2);
const benchmarks = readdirSync(new URL('.', import.meta.url))
  .map((file) => file.replace('.mjs', ''))
  .filter((name) => !['all', 'measure'].includes(name) && (chosen.length === 0 || chosen.includes(name)));

const app = process.env.KORVANTA_APP ?? (await build('web'));
const written = (value, unit) => `${unit === 'times' ? value.toFixed(2) : Math.round(value)} ${unit}`;

function print({ what, value, unit = 'ms', goal, note = '' }) {
  const aim = goal === undefined ? '' : `${goal} ${unit}${value > goal ? ', missed' : ''}`;
  console.log(`${what.padEnd(62)}${written(value, unit).padEnd(14)}${aim.padEnd(20)}${note}`.trimEnd());
}

console.log(`\n${''.padEnd(62)}${'measured'.padEnd(14)}goal`);
for (const benchmark of benchmarks) {
  const { default: measure } = await import(`./${benchmark}.mjs`);
  const visit = await startVisit({ app });
  const rows = await measure(visit)
    .catch((error) => {
      process.exitCode = 1;
      console.log(`${benchmark} could not be measured: ${error.message}`);
      return [];
    })
    .finally(visit.close);
  for (const row of rows) print(row);
}
if (calculationTimes.length > 0)
  print({ what: 'To compare runs: a fixed calculation on this CPU took', value: median(calculationTimes) });
