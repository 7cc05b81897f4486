export const MAX_AXES = 3;
export const MAX_VALUES_PER_AXIS = 50;
export const MAX_COMBINATIONS = 100;
export const DEFAULT_SKU_PATTERN = '{sku}-{codes}';
export const HEX_RE = /^#[0-9a-f]{6}$/i;
export const CODE_RE = /^[a-z0-9]{1,8}$/i;

type Axis = { values: readonly { value: string; code?: string | null }[] };

export const isOn = (value: unknown): boolean => value != null && value !== false && value !== 0 && value !== '0';

export const folded = (text: string): string => text.trim().toLowerCase();

/** Combines one item of each list: [1, 2] and [a, b] become 1a, 1b, 2a and 2b. */
export const crossed = <Item>(lists: readonly (readonly Item[])[]): Item[][] =>
  lists.reduce<Item[][]>((heads, list) => heads.flatMap((head) => list.map((item) => [...head, item])), lists.length ? [[]] : []);

const labelsOf = (axis: Axis) => axis.values.map(({ value }) => value.trim()).filter(Boolean);

export const combinationLabels = (axes: readonly Axis[]): string[][] => crossed(axes.map(labelsOf));

/** Does not build the combinations, because three options with 50 values each have 125,000 combinations. */
export const combinationCount = (axes: readonly Axis[]): number =>
  axes.reduce((count, axis) => count * labelsOf(axis).length, axes.length ? 1 : 0);

export const firstCombination = (axes: readonly Axis[]): string[] | undefined =>
  crossed(axes.map((axis) => labelsOf(axis).slice(0, 1)))[0];

/** Returns the part of a SKU that stands for a value: its code, or its first three letters or digits. */
export const codeOf = (label: string, code?: string | null): string =>
  (code || label.replace(/[^a-z0-9]/gi, '').slice(0, 3) || 'X').toUpperCase();

export const codesFor = (axes: readonly Axis[], labels: readonly string[]): string[] =>
  labels.map((label, i) => codeOf(label, axes[i]?.values.find(({ value }) => folded(value) === folded(label))?.code));

export const isValidSkuPattern = (pattern: string): boolean => /^(\{(sku|codes|1|2|3|n)\}|[A-Za-z0-9 _./-])+$/.test(pattern);

export function buildSku(pattern: string, sku: string | null | undefined, productId: number, codes: string[], n: number): string {
  const [first = '', second = '', third = ''] = codes;
  const tokens = [
    ['{sku}', sku?.trim() || `P${productId}`],
    ['{codes}', codes.join('-')],
    ['{1}', first],
    ['{2}', second],
    ['{3}', third],
    ['{n}', String(n)],
  ];
  return tokens
    .reduce((text, [token, value]) => text.split(token).join(value), pattern)
    .toUpperCase()
    .replace(/\s+/g, '-')
    .slice(0, 50);
}

/** Returns `preferredSku`, with a number added if another variant has this SKU. Adds the result to `usedSkus`. */
export function reserveSku(preferredSku: string, usedSkus: Set<string>): string {
  let sku = preferredSku;
  for (let n = 2; usedSkus.has(sku); n += 1) sku = `${preferredSku.slice(0, 46)}-${n}`;
  if (sku) usedSkus.add(sku);
  return sku;
}
