import { num } from '@/lib/numbers/number';

export const OPNAME_STATUSES = ['DRAFT', 'COUNTING', 'FINALIZED', 'CANCELED'] as const;

export const isOpnameOpen = (status: string): boolean => status === 'DRAFT' || status === 'COUNTING';
export const canCancelOpname = isOpnameOpen;
export const canDeleteOpname = (status: string): boolean => status === 'DRAFT' || status === 'CANCELED';

type CountFigure = 'counted' | 'uncounted' | 'lines_to_post' | 'adjustments_posted' | 'moved_since_snapshot';
export type OpnameReviewSummary = Partial<Record<CountFigure | 'net_value' | 'loss_value' | 'gain_value', number>>;

export type StockOpnameRecord = {
  id: number;
  code: string;
  title: string;
  notes?: string | null;
  /** Null if the user chose no branch. */
  branch_id?: number | null;
  status: string;
  line_count?: number;
  counted_count?: number;
  progress?: { line_count: number; counted: number };
  created_by_name?: string | null;
  created_at: string;
  finalized_at?: string | null;
  summary?: OpnameReviewSummary;
};

export type StockOpnameLine = {
  id: number;
  product_name: string;
  variant_name?: string | null;
  sku?: string | null;
  barcode?: string | null;
  ingredient_unit?: string | null;
  note?: string | null;
  /** The stock according to the back end when the stock-take was created. */
  system_qty: number;
  counted_qty: number | null;
  /** This field and the fields below are for the review. */
  current_qty?: number;
  delta_to_post?: number;
  posted_delta?: number;
  delta_value?: number | null;
  moved_since_snapshot?: number;
};

export const OPNAME_SCOPES = ['ALL', 'CATEGORY', 'PRODUCTS'] as const;

export type CreateOpnameRequest = {
  title: string;
  branch_id: number | null;
  scope_type: (typeof OPNAME_SCOPES)[number];
  category_ids?: number[];
  product_ids?: number[];
};

/** The count of one line. A count of null deletes an earlier count. */
export type CountEntry = { line_id: number; counted_qty: number | null };

export const LINE_FILTERS = ['all', 'uncounted', 'counted', 'variance'] as const;
export type LineFilter = (typeof LINE_FILTERS)[number];
export type ReviewFilter = 'changes' | 'all_counted';

/** Returns the number of counted lines and of all lines. Some responses have them in `progress`. */
export const progressOf = ({ progress, counted_count, line_count }: StockOpnameRecord) => ({
  counted: num(progress?.counted ?? counted_count),
  total: num(progress?.line_count ?? line_count),
});

export const opnameName = ({ title, code }: StockOpnameRecord): string => title || code;

const changesOf = (lines: readonly StockOpnameLine[]) =>
  new Map(lines.map((line) => [line.id, num(line.delta_to_post ?? line.posted_delta)]));

/** Compares quantities, not money, because a product may have no cost. */
export function isSamePosting(currentLines: readonly StockOpnameLine[], shownLines: readonly StockOpnameLine[]): boolean {
  const [changes, shownChanges] = [changesOf(currentLines), changesOf(shownLines)];
  return changes.size === shownChanges.size && [...changes].every(([id, change]) => shownChanges.get(id) === change);
}

/** Returns the number of adjustments that a stock-take has posted, or would post. */
export const postedCount = (summary?: OpnameReviewSummary): number =>
  Number(summary?.adjustments_posted ?? summary?.lines_to_post) || 0;
