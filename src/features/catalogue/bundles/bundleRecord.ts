/** A virtual bundle is sold from the stock of its components. An assembled bundle is packed in advance and has its own stock. */
export const STOCK_MODES = ['VIRTUAL', 'ASSEMBLED'] as const;
export const PRICE_MODES = ['FIXED', 'SUM_DISCOUNT'] as const;
export const DISCOUNT_TYPES = ['PERCENT', 'AMOUNT'] as const;

export type StockMode = (typeof STOCK_MODES)[number];

export type BundleItem = {
  product_id: number;
  product_variant_id: number | null;
  qty: number;
  name?: string | null;
  variant_name?: string | null;
};

/** The request body that saves a bundle. Depending on the price mode, the body contains a price or a discount. */
export type BundlePayload = {
  name: string;
  description: string;
  sku: string | null;
  barcode: string | null;
  stock_mode: StockMode;
  price_mode: (typeof PRICE_MODES)[number];
  price?: number;
  discount_type?: (typeof DISCOUNT_TYPES)[number];
  discount_value?: number;
  items: BundleItem[];
};

type Figures = {
  price: number;
  limiting_component?: { name: string } | null;
  savings?: { amount: number; percent: number } | null;
  margin?: { margin: number; margin_pct: number | null } | null;
};

export type BundleRecord = BundlePayload &
  Figures & {
    id: number;
    stock: number;
    in_stock: boolean;
    unavailable_reason: string | null;
    /** The price of the bundle at the current prices of its components. */
    computed_price?: number | null;
    price_stale: boolean;
  };

export type BundlePreview = Figures & {
  stock_mode: StockMode;
  available: number;
  components_total: number;
  cost: number | null;
  warnings: { code: string; message: string }[];
  items: (Omit<BundleItem, 'qty'> & { unit_price: number; stock: number | null; problem: string | null })[];
};

export type BundleListSummary = Record<'total' | 'virtual' | 'assembled' | 'out_of_stock' | 'price_stale', number>;
export type SaleBundleLine = { sales_detail_id: number; items: (BundleItem & { qty_restored: number })[] };
export type BundleShortage = { name?: string; needed?: number; available?: number };

/** Returns a text such as "Kaus Polos (Hitam / M)". */
export const componentName = ({
  product_id,
  name,
  variant_name,
}: Pick<BundleItem, 'product_id' | 'name' | 'variant_name'>): string =>
  `${name || `#${product_id}`}${variant_name ? ` (${variant_name})` : ''}`;

/** Returns a text such as "2 × Kaus Polos (Hitam / M)". */
export const componentText = (item: BundleItem): string => [item.qty, componentName(item)].filter(Boolean).join(' × ');
