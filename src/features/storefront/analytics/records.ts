export const ANALYTICS_RANGES = ['today', 'yesterday', '7d', '30d', '90d', 'custom'] as const;
export const FUNNEL_STEP_KEYS = ['sessions', 'product_view', 'add_to_cart', 'checkout_start', 'paid'] as const;
export const PRODUCT_SORTS = ['views', 'add_to_carts', 'orders', 'revenue', 'add_to_cart_rate', 'conversion_rate'] as const;
export const SOURCE_DIMS = ['source', 'medium', 'campaign', 'referrer', 'link'] as const;

export type ProductSort = (typeof PRODUCT_SORTS)[number];
export type SourceDim = (typeof SOURCE_DIMS)[number];

/** `from` and `to` are used only for "custom". */
export type AnalyticsRange = { range: (typeof ANALYTICS_RANGES)[number]; from?: string; to?: string };

/** Any number may be missing. In rates, shares and `overview.change`, 0.25 means 25%. */
type Figures<Name extends string> = Partial<Record<Name, number | null>>;

export type FigureKey = 'visitors' | 'sessions' | 'paid_orders' | 'revenue' | 'conversion_rate' | 'average_order_value';
type AnalyticsFigures = Figures<FigureKey> & { visitors_exact?: boolean };

export type FunnelStep = { key: string; label?: string } & Figures<'count' | 'rate_from_previous'>;
export type TrendPoint = { day: string } & Figures<'sessions' | 'paid_orders' | 'revenue'>;
export type ChannelShare = { key: string } & Figures<'share' | 'sessions'>;
export type DeviceShare = ChannelShare;
export type SearchTerm = { term: string } & Figures<'searches'>;

export type ProductPerformance = Figures<'views' | 'add_to_cart_rate' | 'orders' | 'conversion_rate' | 'revenue'> & {
  product_id: number;
  name?: string | null;
  image?: string | null;
  is_deleted?: boolean;
};

export type SourcePerformance = Figures<'campaign_id' | 'sessions' | 'paid_orders' | 'conversion_rate' | 'revenue' | 'share'> & {
  key: string;
  label?: string | null;
  campaign_name?: string | null;
  link_slug?: string | null;
};

export type AnalyticsReport = {
  overview?: { current?: AnalyticsFigures; previous?: AnalyticsFigures | null; change?: Figures<FigureKey> | null };
  funnel?: { steps?: FunnelStep[] };
  timeseries?: { points?: TrendPoint[] };
  top_products?: ProductPerformance[];
  channels?: ChannelShare[];
  sources?: SourcePerformance[];
  devices?: DeviceShare[];
  searches?: SearchTerm[];
};

export type AnalyticsMeta = { from?: string; to?: string; updated_at?: string | null };
export type AnalyticsReply<Data> = { data: Data | null; meta: AnalyticsMeta };
