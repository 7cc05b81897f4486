/** Returns the list with one item and its neighbour swapped, or the same list if there is no neighbour. */
export function swapped<Item>(items: Item[], from: number, step: 1 | -1): Item[] {
  const to = from + step;
  if (!(from in items && to in items)) return items;
  return items.map((item, i) => (i === from ? items[to] : i === to ? items[from] : item));
}
