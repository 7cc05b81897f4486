export const PO_STATUSES = ['DRAFT', 'ORDERED', 'PARTIALLY_RECEIVED', 'RECEIVED', 'CLOSED', 'CANCELED'] as const;
export const COST_POLICIES = ['AVERAGE', 'LATEST', 'KEEP'] as const;

export const PO_LINES_MAX = 200;
export const PO_QTY_MAX = 10_000_000;
export const PO_COST_MAX = 1_000_000_000;

export type PoStatus = (typeof PO_STATUSES)[number];
export type PoPaymentStatus = 'UNPAID' | 'PARTIAL' | 'PAID';
export type PoAction = 'receive' | 'mark_ordered' | 'payment' | 'edit' | 'close' | 'cancel' | 'delete';

/** How a goods receipt changes the cost of a product. */
export type CostPolicy = (typeof COST_POLICIES)[number];
export type PoSettings = { cost_policy?: CostPolicy | null };

export type SupplierRecord = {
  id: number;
  supplier_name: string;
  /** "-" means that there is no description. */
  description: string;
  contact_person: string | null;
  phone: string | null;
  email: string | null;
  address: string | null;
  /** The number of days within which the shop must pay. 0 means cash on delivery, null means unknown. */
  payment_terms_days: number | null;
  notes: string | null;
};

type Item = { product_name: string; variant_name: string | null };
type Quantities = { qty_ordered: number; qty_received: number; qty_canceled: number };

export type PurchaseOrderLine = Item &
  Quantities & {
    id: number;
    product_id: number;
    product_variant_id: number | null;
    sku: string | null;
    ingredient_unit: string | null;
    qty_remaining: number;
    unit_cost: number | null;
    line_total: number;
    note: string | null;
  };

export type PoReceiptLine = Item & {
  id: number;
  qty: number;
  unit_cost: number;
  stock_before: number;
  stock_after: number;
  cost_before: number | null;
  /** Null with the cost policy "KEEP". */
  cost_after: number | null;
};

export type PoReceipt = {
  id: number;
  receipt_number: string;
  received_at: string;
  received_by_name: string | null;
  total_qty: number;
  total_value: number;
  note: string | null;
  lines?: PoReceiptLine[];
};

export type PurchaseOrderRecord = Quantities & {
  id: number;
  po_number: string;
  status: PoStatus;
  supplier_id: number;
  supplier_name: string | null;
  /** Null means the main stock of the shop. */
  branch_id: number | null;
  branch_name: string | null;
  order_date: string;
  expected_date: string | null;
  notes: string | null;
  subtotal: number;
  discount_amount: number;
  /** Null if the tax was entered as an amount, or if no tax was entered. */
  tax_rate: number | null;
  tax_amount: number;
  shipping_amount: number;
  grand_total: number;
  received_value: number;
  line_count: number;
  payment_status: PoPaymentStatus;
  paid_amount: number;
  amount_due: number;
  paid_at: string | null;
  due_date: string | null;
  payment_note: string | null;
  ordered_at: string | null;
  created_at: string;
  created_by_name: string | null;
  cancel_reason: string | null;
  close_reason: string | null;
  allowed_actions?: PoAction[];
  /** This field and the fields below exist only in the response for a single order. */
  supplier?: SupplierRecord | null;
  lines?: PurchaseOrderLine[];
  receipts?: PoReceipt[];
};

export type LastPurchase = {
  product_id: number;
  supplier_id: number;
  supplier_name: string | null;
  unit_cost: number;
  po_number: string | null;
};

export type ReorderSuggestion = {
  product_id: number;
  product_variant_id: number | null;
  name: string | null;
  variant_name: string | null;
  sku: string | null;
  cost_price: number | null;
  ingredient_unit: string | null;
  stock: number;
  threshold: number;
  on_order: number;
  is_out: boolean | number;
  suggested_qty: number;
  last_purchase: Pick<LastPurchase, 'supplier_id' | 'supplier_name' | 'unit_cost'> | null;
};

type StockedItem = { id: number; stock: number; sku: string | null; cost_price: number | null };
export type PoProductRow = StockedItem & {
  product_name: string;
  barcode: string | null;
  ingredient_unit: string | null;
  is_ingredient: number;
};
export type PoVariantRow = StockedItem & { product_id: number; product_variant_name: string | null };

export type PoListFilters = {
  /** One status, or several joined by commas. */
  status?: string;
  payment_status?: string;
  supplier_id?: number | null;
  branch_id?: number | null;
  date_from?: string;
  date_to?: string;
  search?: string;
};

/** The fields of the order form that can still change after the draft stage. */
export type OpenPoPayload = { expected_date: string | null; notes: string | null };

export type PurchaseOrderPayload = OpenPoPayload & {
  supplier_id?: number;
  /** If this is missing, the back end chooses the branch. */
  branch_id?: number | null;
  order_date: string;
  discount_amount: number;
  tax_rate: number | null;
  tax_amount?: number;
  shipping_amount: number;
  lines: {
    product_id: number;
    product_variant_id: number | null;
    qty_ordered: number;
    unit_cost?: number;
    note: string | null;
  }[];
};

export type PoPaymentPayload = {
  /** The total paid so far, not an instalment, so that a repeated save does not count twice. */
  paid_amount: number;
  paid_at: string | null;
  due_date: string | null;
  payment_note: string | null;
};

export type PoReceiptPayload = {
  request_id: string;
  received_at?: string;
  note: string | null;
  cost_policy?: CostPolicy;
  allow_over_receive: boolean;
  lines: { purchase_order_line_id: number; qty: number; unit_cost?: number; note: string | null }[];
};
