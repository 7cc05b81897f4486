/** Returns the two sibling folders that an import connects, or null if the folder of one file also contains the other file. */
function crossing(from, to) {
  const [here, there] = [from, to].map((file) => file.split('/').slice(0, -1));
  const depth = here.findIndex((name, at) => name !== there[at]);
  return depth < 0 || depth >= there.length ? null : [here, there].map((names) => names.slice(0, depth + 1).join('/'));
}

/** Finds folders that import each other in a circle. Returns each circle as a list of imports. */
export function folderCircles(imports) {
  const needs = new Map();
  for (const [from, to] of imports) {
    const [folder, needed] = crossing(from, to) ?? [];
    if (folder) needs.set(folder, (needs.get(folder) ?? new Map()).set(needed, [from, to]));
  }

  const circles = [];
  const done = new Set();
  function walk(folder, path) {
    const start = path.findIndex((step) => step.folder === folder);
    if (start >= 0) return circles.push(path.slice(start).map(({ by }) => by));
    if (done.has(folder)) return;
    for (const [needed, by] of needs.get(folder) ?? []) walk(needed, [...path, { folder, by }]);
    done.add(folder);
  }
  for (const folder of needs.keys()) walk(folder, []);
  return circles;
}
