import { num } from '@/lib/numbers/number';

export const TRANSFER_STATUSES = ['DRAFT', 'IN_TRANSIT', 'RECEIVED', 'PARTIALLY_RECEIVED', 'CANCELED'] as const;
export type TransferStatus = (typeof TRANSFER_STATUSES)[number];

export const TRANSFER_LINES_MAX = 200;
export const TRANSFER_QTY_MAX = 10_000_000;

export type TransferBranch = { branch_name?: string | null; branch_code?: string | null } | null;

/** Numbers may be texts such as "15.00", so read them with `num`. */
type StoredNumber = number | string | null;
type NullableText = string | null;

export type StockTransferLine = {
  id: number;
  /** The position of the line in the transfer, starting at 0. */
  line_no: number;
  product_id: number;
  product_variant_id?: number | null;
  product_name?: NullableText;
  variant_name?: NullableText;
  sku?: NullableText;
  barcode?: NullableText;
  ingredient_unit?: NullableText;
  qty_sent: StoredNumber;
  qty_received?: StoredNumber;
  qty_short?: StoredNumber;
  value_sent?: StoredNumber;
  value_short?: StoredNumber;
  note?: NullableText;
  receive_note?: NullableText;
  /** True if the item no longer existed when the transfer was sent. The stock of this item was then not moved. */
  skipped?: boolean;
  /** The stock of the source branch. Only the lines of drafts have it. */
  available_at_source?: StoredNumber;
};

type TransferStep = 'created' | 'sent' | 'received' | 'canceled';

export type StockTransferRecord = Partial<Record<`${TransferStep}_${'at' | 'by_name'}`, NullableText>> & {
  id: number;
  transfer_no: string;
  status: TransferStatus;
  from_branch_id: number;
  to_branch_id: number;
  from_branch?: TransferBranch;
  to_branch?: TransferBranch;
  note?: NullableText;
  line_count: number;
  qty_sent_total: StoredNumber;
  qty_received_total?: StoredNumber;
  qty_short_total?: StoredNumber;
  value_sent?: StoredNumber;
  value_short?: StoredNumber;
  receive_note?: NullableText;
  cancel_reason?: NullableText;
};

export type TransferWithLines = StockTransferRecord & { lines: StockTransferLine[] };

export type TransferStockItem = Pick<
  StockTransferLine,
  'product_id' | 'product_variant_id' | 'product_name' | 'variant_name' | 'sku' | 'barcode' | 'ingredient_unit'
> & {
  from_stock?: StoredNumber;
  to_stock?: StoredNumber;
  /** Only items with a stock per branch can be transferred. */
  transferable: boolean;
  is_ingredient?: boolean | number;
  /** The branches that the stock figures belong to. */
  branches?: string;
};

export type TransferListFilters = {
  /** One status, or several joined by commas. */
  status?: string | null;
  from_branch_id?: number | null;
  to_branch_id?: number | null;
  date_from?: string;
  date_to?: string;
  date_field?: Exclude<TransferStep, 'canceled'>;
  search?: string;
};

export type StockTransferRequest = {
  from_branch_id?: number;
  to_branch_id?: number;
  note: NullableText;
  lines: { product_id: number; product_variant_id: number | null; qty: number; note: NullableText }[];
};

export type TransferReceiveRequest = {
  request_id: string;
  note: NullableText;
  /** If this is missing, everything was received as sent. */
  lines?: { line_id: number; qty_received: number; note: NullableText }[];
};

export const branchLabel = (branch: TransferBranch | undefined, id?: number | null): string =>
  branch?.branch_name || branch?.branch_code || (id ? `#${id}` : '-');

/** Returns a text that changes if the branches, items or quantities change. */
export const contentSignature = ({ from_branch_id, to_branch_id, lines }: TransferWithLines): string =>
  JSON.stringify([
    from_branch_id,
    to_branch_id,
    lines.map(({ product_id, product_variant_id, qty_sent }) => [product_id, product_variant_id ?? null, num(qty_sent)]),
  ]);

export const routeOf = (transfer: StockTransferRecord) => ({
  from: branchLabel(transfer.from_branch, transfer.from_branch_id),
  to: branchLabel(transfer.to_branch, transfer.to_branch_id),
});
