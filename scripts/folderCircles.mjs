/** The two folders, side by side in one, that an import crosses. A folder's own files and those below them are one room. */
function crossing(from, to) {
  const [here, there] = [from, to].map((file) => file.split('/').slice(0, -1));
  const depth = here.findIndex((name, at) => name !== there[at]);
  return depth < 0 || depth >= there.length ? null : [here, there].map((names) => names.slice(0, depth + 1).join('/'));
}

/** Of imports as `[file, imported file]`: for each circle between folders, one import for every step of it. */
export function folderCircles(imports) {
  const needs = new Map();
  for (const [from, to] of imports) {
    const [folder, needed] = crossing(from, to) ?? [];
    if (folder) needs.set(folder, (needs.get(folder) ?? new Map()).set(needed, [from, to]));
  }

  const circles = [];
  const done = new Set();
  function walk(folder, way) {
    const start = way.findIndex((step) => step.folder === folder);
    if (start >= 0) return circles.push(way.slice(start).map(({ by }) => by));
    if (done.has(folder)) return;
    for (const [needed, by] of needs.get(folder) ?? []) walk(needed, [...way, { folder, by }]);
    done.add(folder);
  }
  for (const folder of needs.keys()) walk(folder, []);
  return circles;
}
