import { isOn } from '@/lib/net/flags';
import { wholeText } from '@/lib/numbers/number';

type StoredFlag = number | string | boolean | null;

export type AddonOption = {
  id?: number;
  addon_detail_name?: string | null;
  price?: number | string | null;
  notes?: string | null;
  is_default?: StoredFlag;
  is_available?: StoredFlag;
  /** False if the user has removed the option. */
  status?: StoredFlag;
};

/** An option in the form. A removed option stays in the list until the save deletes it. */
export type AddonOptionRow = {
  /** The id of the stored option, or a local id that begins with "detail-". */
  id: number | string;
  addon_detail_name: string;
  price: string;
  notes: string;
  is_default: boolean;
  is_available: boolean;
  status: boolean;
  isNew: boolean;
};

export const isAvailable = (flag: unknown): boolean => isOn(flag ?? true);

export const keptOptions = <Option extends { status?: StoredFlag }>(options?: Option[] | null): Option[] =>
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

export const newOptionRow = (original: AddonOption = {}): AddonOptionRow => ({
  ...toOptionRow(original),
  id: localId(),
  isNew: true,
});

/** Returns the typed price as a number. An empty price is 0. */
const parseCurrency = (digits: string) => Number(digits);

export const optionBody = (addon_id: number, row: AddonOptionRow) => ({
  addon_id,
  addon_detail_name: row.addon_detail_name.trim(),
  is_default: row.is_default ? 1 : 0,
  is_available: row.is_available ? 1 : 0,
  notes: row.notes,
  price: parseCurrency(row.price),
});

export function saveMethodFor(row: AddonOptionRow): 'POST' | 'PUT' | 'DELETE' | null {
  const isStored = storedIdOf(row) !== null;
  if (!row.status) return isStored ? 'DELETE' : null;
  if (isStored && !row.isNew) return 'PUT';
  return row.addon_detail_name.trim() ? 'POST' : null;
}

/** Maps the id of a row in the form to the id that the back end has stored, or to null if the option was deleted. */
export type StoredOptions = Map<AddonOptionRow['id'], number | null>;

/** Returns the rows with the ids of saved options, so that a retry does not create these options again. */
export const withStoredIds = (rows: AddonOptionRow[], stored: StoredOptions): AddonOptionRow[] =>
  rows.flatMap((row) => {
    const id = stored.get(row.id);
    if (id === undefined) return row;
    return id === null ? [] : { ...row, id, isNew: false };
  });
