/** The maximum number of links of a product, if the back end sends no limit. */
export const LINKS_MAX = 20;
export const LABEL_MAX = 40;
export const LINK_TYPES = ['FREQUENTLY_BOUGHT_TOGETHER', 'COMPLETE_THE_LOOK', 'UPSELL'];

export const linkTypeOf = (type: string): string => (LINK_TYPES.includes(type) ? type : LINK_TYPES[0]);
export const linkTypeKey = (type: string): string => `crossSell.type.${linkTypeOf(type)}`;

/** A product without a status counts as active. */
export const isInactive = ({ status }: { status?: number | null }): boolean => status != null && Number(status) !== 1;

export type CrossSellProduct = {
  id: number;
  product_name: string;
  price: number;
  effective_price?: number | null;
  status?: number | null;
  is_available?: boolean;
  deleted?: boolean;
  main_image?: string | null;
};

export type RelatedProduct = { related_product_id: number; product?: CrossSellProduct | null };
export type CrossSellLink = RelatedProduct & { type: string; label: string | null };
/** `confidence` says which share of the edited product's orders also contains the suggested product, from 0 to 1. */
export type CrossSellSuggestion = RelatedProduct & { confidence?: number | null; pair_orders: number; is_linked: boolean };

export type ProductCrossSellState = {
  product?: { product_name?: string };
  links: CrossSellLink[];
  suggestions: CrossSellSuggestion[];
};

export type SettingsSwitch =
  'enabled' | 'show_on_product' | 'show_on_cart' | 'show_on_checkout' | 'use_auto' | 'use_category_fallback';
export type CrossSellSettings = Record<SettingsSwitch, boolean> & { max_items: number };

export type CrossSellOverviewRow = {
  product_id: number;
  product_name: string;
  main_image?: string | null;
  status?: number | null;
  link_count: number;
};

export type CrossSellFigures = Partial<Record<'clicks' | 'adds' | 'orders' | 'revenue', number>>;
export type CrossSellPerformance = {
  totals?: CrossSellFigures;
  by_placement?: (CrossSellFigures & { placement: string })[];
  top_products?: (CrossSellFigures & { product_id: number; product_name?: string })[];
};

export type SuggestionRefreshResult = { pairs: number; total_orders: number };
