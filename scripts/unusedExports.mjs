import { importsIn } from './imports.mjs';

/** A file and its twins for other platforms have one name, as imports write it. */
const nameOf = (file) => file.replace(/(\.(web|android|native))?\.(tsx?|mjs)$/, '').replace(/\/index$/, '');

/** Without comments and keys, which name without using. */
const bare = (code) => code.replace(/^\s*(\/\/|\/?\*).*$|'[\w.-]+'/gm, '');

const wordsOf = (code) => code.match(/\w+/g) ?? [];

function exportsIn(code) {
  const declared = [...code.matchAll(/^export (?:async )?(?:const|function|class|type) (\w+)/gm)].map(([, name]) => name);
  const unpacked = [...code.matchAll(/^export const \{([^}]+)\}/gm)].flatMap(([, names]) => names.match(/\w+(?=\s*(,|$))/g));
  return [...declared, ...unpacked];
}

/** Of `[file, code]`: the exports that no other file takes, and that their own does not use either. */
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

/** Tests, galleries and journeys try things out; no page of either product loads them. */
const TRIES = /\.test\.|\/testing\/|[gG]allery|^(e2e|phone)\//;
const ON_A_SHELF = /\/shelf\//;
/** A domain's requests and its kinds of refusal come as a whole. */
const WHOLE_SETS = /\/(\w+A|a)pi\.ts$|\/errors\.ts$/;

/** Of `[file, code]`: the exports of src/ that only tests and galleries take. They belong on a shelf. */
export const triedOnly = (files) =>
  unusedExports(files.filter(([file]) => !TRIES.test(file))).filter(
    ([file]) => file.startsWith('src/') && !ON_A_SHELF.test(file) && !WHOLE_SETS.test(file),
  );
