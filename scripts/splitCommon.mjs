import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

/*
 * The bundler puts all code that two pages share into one common file, which the app loads at every start.
 * This script leaves only the code for the start in the common file.
 */

const SHARED_FILE_MIN_LENGTH = 12_000;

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

export function split(commonCode, entryCode, codeByPage, sharedFileMinLength = SHARED_FILE_MIN_LENGTH) {
  const known = new Map(modulesOf(commonCode).map((module) => [module.id, module]));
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
  const layouts = Object.keys(codeByPage).filter((name) => name.startsWith('_layout'));
  const atStart = new Set([entryCode, ...layouts.map((name) => codeByPage[name])].flatMap((code) => [...reach(code)]));
  const users = new Map();
  for (const [name, code] of Object.entries(codeByPage))
    for (const id of reach(code)) if (!atStart.has(id)) users.set(id, [...(users.get(id) ?? []), name]);

  const groups = new Map();
  for (const [id, names] of users) {
    const key = names.sort().join('|');
    groups.set(key, [...(groups.get(key) ?? []), known.get(id).text]);
  }

  const shared = {};
  const sharedFilesByPage = {};
  const filled = { ...codeByPage };
  for (const [key, texts] of groups) {
    const code = texts.join('\n');
    if (code.length < sharedFileMinLength) {
      // Several pages may contain the same module, because the runtime ignores a module that is already loaded.
      for (const name of key.split('|')) filled[name] = `${code}\n${filled[name]}`;
    } else {
      const file = `shared-${Object.keys(shared).length + 1}.js`;
      shared[file] = code;
      for (const name of key.split('|')) sharedFilesByPage[name] = [...(sharedFilesByPage[name] ?? []), file];
    }
  }
  return { common: [...atStart].map((id) => known.get(id).text).join('\n'), shared, pages: filled, needs: sharedFilesByPage };
}

/**
 * Returns code that loads the shared files of a page before the page.
 * Without its shared files, a page could fail, and the runtime does not retry a failed module.
 */
export const loader = (sharedFilesByPage) => `
(function(g,n){var load;function ahead(p){var l=document.createElement('link');l.rel='preload';l.as='script';l.href=p;document.head.appendChild(l)}
Object.defineProperty(g,'__loadBundleAsync',{configurable:true,
get:function(){return load&&function(p){if(!n[p])return load(p);ahead(p);return Promise.all(n[p].map(load)).then(function(){return load(p)})}},
set:function(f){load=f}})})(globalThis,${JSON.stringify(sharedFilesByPage)});`;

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
