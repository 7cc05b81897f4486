import { importsIn } from './imports.mjs';

/** Returns the path of a file as imports write it: without its ending and its platform. */
const nameOf = (file) => file.replace(/(\.(web|android|native))?\.(tsx?|mjs)$/, '').replace(/\/index$/, '');

/** Removes comment lines and one-word texts, because a name in them is not a use. */
const bare = (code) => code.replace(/^\s*(\/\/|\/?\*).*$|'[\w.-]+'/gm, '');

const wordsOf = (code) => code.match(/\w+/g) ?? [];

function exportsIn(code) {
  const declared = [...code.matchAll(/^export (?:async )?(?:const|function|class|type) (\w+)/gm)].map(([, name]) => name);
  const unpacked = [...code.matchAll(/^export const \{([^}]+)\}/gm)].flatMap(([, names]) => names.match(/\w+(?=\s*(,|$))/g));
  return [...declared, ...unpacked];
}

/** Returns the exports that no file uses, not even their own file. */
export function unusedExports(files) {
  const sources = files.map(([file, code]) => [file, bare(code)]);
  const used = new Set();
  for (const [from, code] of sources)
    for (const { file, taken } of importsIn(code, from))
      for (const word of wordsOf(taken.includes('*') ? code : taken)) used.add(`${nameOf(file)} ${word}`);

  return sources.flatMap(([file, code]) =>
    exportsIn(code)
      .filter((name) => !used.has(`${nameOf(file)} ${name}`) && wordsOf(code).filter((word) => word === name).length < 2)
      .map((name) => [file, name]),
  );
}

/** The tests, galleries and journeys. A release does not use these files. */
const TRIES = /\.test\.|\/testing\/|[gG]allery|^(e2e|phone)\//;
const ON_A_SHELF = /\/shelf\//;
/** These files contain all requests or errors of a domain, even unused ones. */
const WHOLE_SETS = /\/(\w+A|a)pi\.ts$|\/errors\.ts$/;

/** Returns the exports in src/ that nothing uses except tests, galleries and journeys. */
export const triedOnly = (files) =>
  unusedExports(files.filter(([file]) => !TRIES.test(file))).filter(
    ([file]) => file.startsWith('src/') && !ON_A_SHELF.test(file) && !WHOLE_SETS.test(file),
  );
