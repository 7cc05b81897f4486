import { isOn } from '@/lib/net/flags';
import { wholeText } from '@/lib/numbers/number';

type Loose = number | string | boolean | null;

export type AddonOption = {
  id?: number;
  addon_detail_name?: string | null;
  price?: number | string | null;
  notes?: string | null;
  is_default?: Loose;
  is_available?: Loose;
  /** False: removed. */
  status?: Loose;
};

/** An option as the form edits it. A removed one stays until the save, which deletes it. */
export type AddonOptionRow = {
  /** Of the stored option, or a local one that begins with "detail-". */
  id: number | string;
  addon_detail_name: string;
  price: string;
  notes: string;
  is_default: boolean;
  is_available: boolean;
  status: boolean;
  isNew: boolean;
};

/** An option is on offer until it is marked sold out. */
export const isAvailable = (flag: unknown): boolean => isOn(flag ?? true);

export const keptOptions = <Option extends { status?: Loose }>(options?: Option[] | null): Option[] =>
  (options ?? []).filter((option) => option.status !== false);

export const localId = (): string => `detail-${Date.now()}-${Math.random().toString(36).slice(2)}`;

export const storedIdOf = (row: AddonOptionRow): number | null => Number(row.id) || null;

export const toOptionRow = (option: AddonOption): AddonOptionRow => ({
  id: option.id ?? localId(),
  addon_detail_name: option.addon_detail_name ?? '',
  price: wholeText(option.price),
  notes: option.notes ?? '',
  is_default: isOn(option.is_default),
  is_available: isAvailable(option.is_available),
  status: option.status !== false,
  isNew: false,
});

/** Blank, or a copy of an option. */
export const newOptionRow = (like: AddonOption = {}): AddonOptionRow => ({ ...toOptionRow(like), id: localId(), isNew: true });

/** Without a price, an option is free. */
const parseCurrency = (digits: string) => Number(digits);

export const optionBody = (addon_id: number, row: AddonOptionRow) => ({
  addon_id,
  addon_detail_name: row.addon_detail_name.trim(),
  is_default: row.is_default ? 1 : 0,
  is_available: row.is_available ? 1 : 0,
  notes: row.notes,
  price: parseCurrency(row.price),
});

/** What a save has to send for a row, if anything. */
export function stepFor(row: AddonOptionRow): 'POST' | 'PUT' | 'DELETE' | null {
  const isStored = storedIdOf(row) !== null;
  if (!row.status) return isStored ? 'DELETE' : null;
  if (isStored && !row.isNew) return 'PUT';
  return row.addon_detail_name.trim() ? 'POST' : null;
}

/** What has become of rows in a save, by their ids in the form: the id that one is stored under, null once it is deleted. */
export type StoredOptions = Map<AddonOptionRow['id'], number | null>;

/** The rows after a save that got part of the way, so that the next one repeats nothing. */
export const withStored = (rows: AddonOptionRow[], stored: StoredOptions): AddonOptionRow[] =>
  rows.flatMap((row) => {
    const id = stored.get(row.id);
    if (id === undefined) return row;
    return id === null ? [] : { ...row, id, isNew: false };
  });
