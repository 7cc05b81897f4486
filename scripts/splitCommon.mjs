import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

/*
 * The bundler puts all code that two pages share into one common file, and the app loads this file at every start. This script
 * splits the common file: code that only some pages need moves into shared files that load together with those pages.
 */

/**
 * Shared code with fewer characters than this is copied into each page that needs the code. The copies do no harm, because the
 * runtime ignores a module that is already loaded.
 */
const SMALL = 12_000;

const MODULE = /\},(\d+),(\[[\d,null]*\]|\{.*\})\);?$/;

/** Returns the modules of a bundled file. Each module ends with its number and the numbers of the modules that it needs. */
export function modulesOf(code) {
  const modules = [];
  let text = '';
  for (const line of code.split('\n')) {
    text += text ? `\n${line}` : line;
    const end = text.startsWith('__d(') && MODULE.exec(line);
    if (!end) continue;
    const list = JSON.parse(end[2]);
    const paths = list.paths ?? {};
    const needs = Object.entries(list).flatMap(([key, id]) => (key === 'paths' || id === null || id in paths ? [] : [id]));
    modules.push({ id: Number(end[1]), needs, text: text.endsWith(';') ? text : `${text};` });
    text = '';
  }
  if (text.startsWith('__d(')) throw new Error('The bundler writes modules in a way that splitCommon does not know');
  return modules;
}

/**
 * `common` and `entry` are code, and `pages` maps file names to code. Returns the code that stays common, the shared files, the
 * pages with the copied parts, and the shared files that each page needs.
 */
export function split(common, entry, pages, small = SMALL) {
  const known = new Map(modulesOf(common).map((module) => [module.id, module]));
  const reach = (code) => {
    const found = new Set();
    const visit = (id) => {
      if (!known.has(id) || found.has(id)) return;
      found.add(id);
      known.get(id).needs.forEach(visit);
    };
    for (const module of modulesOf(code)) module.needs.forEach(visit);
    return found;
  };

  // Layouts surround all pages, so the code that they need stays in the common file.
  const layouts = Object.keys(pages).filter((name) => name.startsWith('_layout'));
  const atStart = new Set([entry, ...layouts.map((name) => pages[name])].flatMap((code) => [...reach(code)]));
  const users = new Map();
  for (const [name, code] of Object.entries(pages))
    for (const id of reach(code)) if (!atStart.has(id)) users.set(id, [...(users.get(id) ?? []), name]);

  const groups = new Map();
  for (const [id, names] of users) {
    const key = names.sort().join('|');
    groups.set(key, [...(groups.get(key) ?? []), known.get(id).text]);
  }

  const shared = {};
  const needs = {};
  const filled = { ...pages };
  for (const [key, texts] of groups) {
    const code = texts.join('\n');
    if (code.length < small) {
      for (const name of key.split('|')) filled[name] = `${code}\n${filled[name]}`;
    } else {
      const file = `shared-${Object.keys(shared).length + 1}.js`;
      shared[file] = code;
      for (const name of key.split('|')) needs[name] = [...(needs[name] ?? []), file];
    }
  }
  return { common: [...atStart].map((id) => known.get(id).text).join('\n'), shared, pages: filled, needs };
}

/**
 * Returns code that runs before the app and makes each page load its shared files. All files download at the same time, but the
 * page runs last: if a module fails because another module is missing, the runtime never tries the failed module again.
 */
export const loader = (needs) => `
(function(g,n){var load;function ahead(p){var l=document.createElement('link');l.rel='preload';l.as='script';l.href=p;document.head.appendChild(l)}
Object.defineProperty(g,'__loadBundleAsync',{configurable:true,
get:function(){return load&&function(p){if(!n[p])return load(p);ahead(p);return Promise.all(n[p].map(load)).then(function(){return load(p)})}},
set:function(f){load=f}})})(globalThis,${JSON.stringify(needs)});`;

export function splitCommon(folder) {
  const web = '/_expo/static/js/web/';
  const read = (name) => readFileSync(folder + web + name, 'utf8');
  const names = readdirSync(folder + web).filter((name) => name.endsWith('.js'));
  const commonName = names.find((name) => name.startsWith('__common-'));
  if (!commonName) return;

  const html = readFileSync(`${folder}/index.html`, 'utf8');
  const atStart = names.filter((name) => html.includes(name));
  const runtime = atStart.find((name) => name.startsWith('__expo-metro-runtime'));
  const entry = atStart.find((name) => !name.startsWith('__'));
  const pages = Object.fromEntries(names.filter((name) => !atStart.includes(name)).map((name) => [name, read(name)]));

  const result = split(read(commonName), read(entry), pages);
  for (const [name, code] of Object.entries({ ...result.shared, ...result.pages })) writeFileSync(folder + web + name, code);
  if (result.common) writeFileSync(folder + web + commonName, result.common);
  else {
    rmSync(folder + web + commonName);
    writeFileSync(`${folder}/index.html`, html.replace(new RegExp(`<script [^>]*${commonName}[^>]*></script>`), ''));
  }
  const addresses = Object.fromEntries(
    Object.entries(result.needs).map(([name, files]) => [web + name, files.map((file) => web + file)]),
  );
  writeFileSync(folder + web + runtime, read(runtime) + loader(addresses));
}
