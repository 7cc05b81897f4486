import type { Href } from 'expo-router';
import type { Pair } from '@/core/i18n/translate';
import { compactIdr } from '@/lib/numbers/money';
import { formatCount } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import type { BentoTone } from '@/ui/bento/BentoTile';
import type { ReportOverview } from './overviewApi';
import { reportReader, totalOf } from './reportRows';

export function tileFigures(overview: ReportOverview) {
  const { kpi, rows } = reportReader(overview);
  return {
    revenue: kpi('gross_revenue'),
    orders: kpi('total_orders'),
    averageOrder: kpi('average_order_value'),
    itemsSold: kpi('items_sold'),
    customers: kpi('unique_customers'),
    paymentMethods: rows('payment_summary').length,
    lowOrOut: kpi('low_stock_products') + kpi('out_of_stock_products'),
    promotions: Math.max(kpi('active_promotions'), rows('promotion_summary').length),
    deliveries: Math.max(kpi('total_deliveries'), totalOf(rows('delivery_summary'), 'total_orders', 'total_deliveries')),
    ordersToday: kpi('today_orders'),
  };
}

export type TileFigures = ReturnType<typeof tileFigures>;

type Headline = { value: string; caption: string };

/** Returns a function that formats one of the figures with its label, such as "12" and "customers". */
const countHeadline = (name: keyof TileFigures, captions: Pair) => (figures: TileFigures, locale: AppLocale) => ({
  value: formatCount(figures[name], locale),
  caption: captions[locale],
});

function salesHeadline({ revenue, orders, averageOrder }: TileFigures, locale: AppLocale): Headline {
  const [ordersWord, averageWord] = locale === 'id' ? ['pesanan', 'rata-rata pesanan'] : ['orders', 'avg. order'];
  return {
    value: compactIdr(revenue, locale),
    caption: `${formatCount(orders, locale)} ${ordersWord} · ${averageWord} ${compactIdr(averageOrder, locale)}`,
  };
}

/** The role of the user and the kind of shop, which decide the visible reports. */
export type Viewer = { isCashier: boolean; stockTracked: boolean; shopType: string };

export type ReportTile = {
  path: Href;
  label: Pair;
  icon: string;
  wide?: boolean;
  tone?: BentoTone | ((figures: TileFigures) => BentoTone);
  headline?: (figures: TileFigures, locale: AppLocale) => Headline;
  /** Undefined if every user can see the report. */
  shownTo?: (viewer: Viewer) => boolean;
};

const notCashier = ({ isCashier }: Viewer) => !isCashier;

const TILES: ReportTile[] = [
  {
    path: '/sales-performance',
    label: { id: 'Penjualan', en: 'Sales' },
    icon: 'bar-chart',
    wide: true,
    tone: 'accent',
    headline: salesHeadline,
  },
  {
    path: '/product-performance',
    label: { id: 'Produk', en: 'Products' },
    icon: 'package',
    headline: countHeadline('itemsSold', { id: 'barang terjual', en: 'items sold' }),
  },
  {
    path: '/customer-insights',
    label: { id: 'Pelanggan', en: 'Customers' },
    icon: 'users',
    headline: countHeadline('customers', { id: 'pelanggan', en: 'customers' }),
  },
  { path: '/profit-loss', label: { id: 'Laba rugi', en: 'Profit & loss' }, icon: 'briefcase', wide: true, tone: 'ink' },
  {
    path: '/payments',
    label: { id: 'Pembayaran', en: 'Payments' },
    icon: 'credit-card',
    headline: countHeadline('paymentMethods', { id: 'metode bayar', en: 'payment methods' }),
  },
  {
    path: '/inventory-report',
    label: { id: 'Stok', en: 'Inventory' },
    icon: 'archive',
    tone: ({ lowOrOut }) => (lowOrOut > 0 ? 'warning' : 'surface'),
    headline: countHeadline('lowOrOut', { id: 'produk menipis/habis', en: 'products low or out' }),
  },
  {
    path: '/promotions',
    label: { id: 'Promosi', en: 'Promotions' },
    icon: 'volume-2',
    headline: countHeadline('promotions', { id: 'promo aktif', en: 'active promotions' }),
  },
  {
    path: '/deliveries',
    label: { id: 'Pengiriman', en: 'Deliveries' },
    icon: 'truck',
    headline: countHeadline('deliveries', { id: 'pengiriman', en: 'deliveries' }),
  },
  {
    path: '/operations',
    label: { id: 'Operasional', en: 'Operations' },
    icon: 'settings',
    headline: countHeadline('ordersToday', { id: 'pesanan hari ini', en: 'orders today' }),
  },
  { path: '/overview', label: { id: 'Ringkasan', en: 'Overview' }, icon: 'grid', tone: 'soft' },
  {
    path: '/stock-loss-report',
    label: { id: 'Kehilangan stok', en: 'Stock loss' },
    icon: 'trending-down',
    shownTo: (viewer) => notCashier(viewer) && viewer.stockTracked,
  },
  {
    path: '/credit-report',
    label: { id: 'Piutang pelanggan', en: 'Customer credit' },
    icon: 'credit-card',
    shownTo: notCashier,
  },
  {
    path: '/kitchen-report',
    label: { id: 'Dapur', en: 'Kitchen' },
    icon: 'clock',
    shownTo: (viewer) => notCashier(viewer) && viewer.shopType.toUpperCase() === 'FNB',
  },
  {
    path: '/storefront-analytics',
    label: { id: 'Analitik toko online', en: 'Storefront analytics' },
    icon: 'trending-up',
    shownTo: notCashier,
  },
];

export const reportTilesFor = (viewer: Viewer): ReportTile[] => TILES.filter(({ shownTo }) => shownTo?.(viewer) ?? true);
