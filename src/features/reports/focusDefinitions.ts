import type { ReportOverview } from './overviewApi';
import {
  type ChartDatum,
  createChartDatum,
  figureIn,
  type Reading,
  reading,
  sumsByName,
  textIn,
  totalOf,
  valueIn,
} from './reportRows';

export type ReportFocus =
  'overview' | 'sales' | 'products' | 'customers' | 'operations' | 'payments' | 'inventory' | 'promotions' | 'deliveries';

export type ReportSummaryItem = { label: string; value: number };
export type ReportChartCard = {
  id: string;
  title: string;
  type: 'line' | 'bar' | 'donut';
  primaryLabel: 'Revenue' | 'Orders' | 'Products' | 'Discount';
  data: ChartDatum[];
};
export type ReportDetailRow = {
  title: string;
  detailLabel: string;
  detailValue: number;
  secondaryDetailLabel?: string;
  secondaryDetailValue?: number;
  eyebrow: string;
};

/** The labels of figures that are amounts in rupiah. */
export const MONEY_LABELS = new Set(['Revenue', 'Spent', 'Discount', 'Fee', 'Gross Revenue', 'AOV', 'Today Revenue']);

/** The content of a report. Its English texts are translated by the page. */
type FocusReport = {
  hero: ReportSummaryItem;
  summary: ReportSummaryItem[];
  charts: ReportChartCard[];
  details: ReportDetailRow[];
  /** The title of the ranking. */
  ranked?: string;
};

const figure = (label: string, value: number): ReportSummaryItem => ({ label, value });

const productRevenue = ({ rows }: Reading): ChartDatum[] =>
  rows('top_products').map((row) =>
    createChartDatum(valueIn(row, 'product_name', 'name'), row.revenue, valueIn(row, 'qty', 'items_sold')),
  );
const categoryRevenue = ({ rows }: Reading): ChartDatum[] =>
  rows('revenue_by_category').map((row) => createChartDatum(valueIn(row, 'product_category_name', 'category_name'), row.revenue));
const ordersByStatus = ({ rows }: Reading): ChartDatum[] =>
  rows('sales_by_status').map((row) => createChartDatum(row.status, row.total));
const ofPromotions = ({ rows }: Reading, field: string): ChartDatum[] =>
  rows('promotion_summary').map((row) => createChartDatum(valueIn(row, 'promotion_name', 'coupon_name', 'name'), row[field]));

function stockRisk({ kpi }: Reading): ChartDatum[] {
  const [low, out] = [kpi('low_stock_products'), kpi('out_of_stock_products')];
  return [
    createChartDatum('Healthy', Math.max(0, kpi('total_products') - low - out)),
    createChartDatum('Low Stock', low),
    createChartDatum('Out Of Stock', out),
  ];
}

const lowStock = ({ rows }: Reading): ReportDetailRow[] =>
  rows('low_stock_products').map((row) => ({
    title: textIn(row, 'product_name', 'name') || 'Unknown product',
    detailLabel: 'Stock',
    detailValue: figureIn(row, 'stock', 'total_stock'),
    eyebrow: textIn(row, 'sku') || 'Inventory item',
  }));

const FOCUSES: Record<ReportFocus, (report: Reading) => FocusReport> = {
  overview: (report) => ({
    hero: figure('Gross Revenue', report.kpi('gross_revenue')),
    summary: [
      figure('Gross Revenue', report.kpi('gross_revenue')),
      figure('Orders', report.kpi('total_orders')),
      figure('Customers', report.kpi('unique_customers')),
    ],
    charts: [
      { id: 'overview-status', title: 'Sales by Status', type: 'donut', primaryLabel: 'Orders', data: ordersByStatus(report) },
      { id: 'overview-products', title: 'Top Products', type: 'bar', primaryLabel: 'Revenue', data: productRevenue(report) },
    ],
    details: report.rows('sales_trend').map((row) => ({
      title: textIn(row, 'date', 'day'),
      detailLabel: 'Revenue',
      detailValue: figureIn(row, 'gross_revenue'),
      eyebrow: '',
    })),
  }),

  sales: (report) => ({
    hero: figure('Total Orders', report.kpi('total_orders')),
    summary: [
      figure('Paid Orders', report.kpi('total_orders')),
      figure('Gross Revenue', report.kpi('gross_revenue')),
      figure('AOV', report.kpi('average_order_value')),
    ],
    charts: [
      {
        id: 'sales-trend',
        title: 'Daily Sales Trend',
        type: 'line',
        primaryLabel: 'Revenue',
        data: report
          .rows('sales_trend')
          .map((row) => createChartDatum(valueIn(row, 'date', 'day'), row.gross_revenue, row.total_orders)),
      },
      {
        id: 'sales-status',
        title: 'Status Breakdown',
        type: 'donut',
        primaryLabel: 'Orders',
        data: report.rows('sales_by_status').map((row) => createChartDatum(row.status, row.total, row.revenue)),
      },
    ],
    details: report.rows('sales_by_status').map((row) => ({
      title: textIn(row, 'status'),
      detailLabel: 'Orders',
      detailValue: figureIn(row, 'total'),
      eyebrow: 'Sales status',
    })),
  }),

  products: (report) => ({
    hero: figure('Total Products', report.kpi('total_products')),
    summary: [
      figure('Items Sold', report.kpi('items_sold')),
      figure('Top Products', report.count('top_products')),
      figure('Categories', report.count('revenue_by_category')),
    ],
    charts: [
      { id: 'product-revenue', title: 'Top Product Revenue', type: 'bar', primaryLabel: 'Revenue', data: productRevenue(report) },
      {
        id: 'product-category',
        title: 'Revenue by Category',
        type: 'donut',
        primaryLabel: 'Revenue',
        data: categoryRevenue(report),
      },
    ],
    details: report.rows('top_products').map((row) => ({
      title: textIn(row, 'product_name', 'name') || 'Unknown product',
      detailLabel: 'Revenue',
      detailValue: figureIn(row, 'revenue'),
      secondaryDetailLabel: 'Sold',
      secondaryDetailValue: figureIn(row, 'qty', 'items_sold'),
      eyebrow: textIn(row, 'category_name') || 'Top product',
    })),
    ranked: 'Product',
  }),

  customers: (report) => ({
    hero: figure('Unique Customers', report.kpi('unique_customers')),
    summary: [
      figure('Customers', report.kpi('unique_customers')),
      figure('Today Orders', report.kpi('today_orders')),
      figure('Top Customers', report.count('top_customers')),
    ],
    charts: [
      { id: 'customer-status', title: 'Order Status Mix', type: 'donut', primaryLabel: 'Orders', data: ordersByStatus(report) },
      {
        id: 'customer-revenue',
        title: 'Top Customers by Revenue',
        type: 'bar',
        primaryLabel: 'Revenue',
        data: report
          .rows('top_customers')
          .map((row) =>
            createChartDatum(
              valueIn(row, 'customer_name', 'fullname', 'name'),
              valueIn(row, 'total_spent', 'revenue'),
              row.total_orders,
            ),
          ),
      },
    ],
    details: report.rows('top_customers').map((row) => ({
      title: textIn(row, 'customer_name', 'name') || 'Unknown customer',
      detailLabel: 'Orders',
      detailValue: figureIn(row, 'total_orders'),
      secondaryDetailLabel: 'Spent',
      secondaryDetailValue: figureIn(row, 'total_spent', 'revenue'),
      eyebrow: textIn(row, 'email') || 'Customer',
    })),
    ranked: 'Customer',
  }),

  operations: (report) => ({
    hero: figure('Total Orders', report.kpi('total_orders')),
    summary: [
      figure('Total Stock', report.kpi('total_stock')),
      figure('Low Stock', report.kpi('low_stock_products')),
      figure('Out Of Stock', report.kpi('out_of_stock_products')),
    ],
    charts: [
      {
        id: 'operations-hourly',
        title: 'Hourly Order Load',
        type: 'bar',
        primaryLabel: 'Orders',
        data: report
          .rows('sales_by_hour_today')
          .map((row) => createChartDatum(`${String(row.hour ?? 0).padStart(2, '0')}:00`, row.total_orders)),
      },
      {
        id: 'operations-status',
        title: 'Operational Status Health',
        type: 'donut',
        primaryLabel: 'Orders',
        data: ordersByStatus(report),
      },
    ],
    details: lowStock(report),
    ranked: 'Product',
  }),

  payments: (report) => {
    const payments = report.rows('payment_summary');
    return {
      hero: figure(
        'Total Payments',
        Math.max(report.kpi('total_payments'), totalOf(payments, 'total_orders', 'total_payments', 'total')),
      ),
      summary: [
        figure('Payment Methods', payments.length),
        figure('Gross Revenue', report.kpi('gross_revenue')),
        figure('Today Revenue', report.kpi('today_revenue')),
      ],
      charts: [
        {
          id: 'payment-mix',
          title: 'Payment Revenue Mix',
          type: 'donut',
          primaryLabel: 'Revenue',
          data: sumsByName(payments, 'payment_name', 'revenue'),
        },
        {
          id: 'payment-status',
          title: 'Payment Status Mix',
          type: 'bar',
          primaryLabel: 'Orders',
          data: sumsByName(payments, 'status', 'total_orders'),
        },
      ],
      details: payments.map((row) => ({
        title: textIn(row, 'payment_name', 'name') || 'Unknown payment',
        detailLabel: 'Orders',
        detailValue: figureIn(row, 'total_orders'),
        secondaryDetailLabel: 'Revenue',
        secondaryDetailValue: figureIn(row, 'revenue'),
        eyebrow: 'Payment channel',
      })),
      ranked: 'Payment',
    };
  },

  inventory: (report) => ({
    hero: figure('Low Stock Products', report.kpi('low_stock_products')),
    summary: [
      figure('Products', report.kpi('total_products')),
      figure('Total Stock', report.kpi('total_stock')),
      figure('Low Stock', report.kpi('low_stock_products')),
    ],
    charts: [
      { id: 'inventory-risk', title: 'Inventory Risk', type: 'donut', primaryLabel: 'Products', data: stockRisk(report) },
      {
        id: 'inventory-category',
        title: 'Category Revenue',
        type: 'bar',
        primaryLabel: 'Revenue',
        data: categoryRevenue(report),
      },
    ],
    details: lowStock(report),
    ranked: 'Product',
  }),

  promotions: (report) => ({
    hero: figure('Active Promotions', Math.max(report.kpi('active_promotions'), report.count('promotion_summary'))),
    summary: [
      figure('Promotions', report.count('promotion_summary')),
      figure('Top Products', report.count('top_products')),
      figure('Gross Revenue', report.kpi('gross_revenue')),
    ],
    charts: [
      {
        id: 'promotion-discount',
        title: 'Discount Allocation',
        type: 'donut',
        primaryLabel: 'Discount',
        data: ofPromotions(report, 'discount_amount'),
      },
      {
        id: 'promotion-revenue',
        title: 'Revenue by Promotion',
        type: 'bar',
        primaryLabel: 'Revenue',
        data: ofPromotions(report, 'revenue'),
      },
    ],
    details: report.rows('promotion_summary').map((row) => ({
      title: textIn(row, 'promotion_name', 'name') || 'Unknown promotion',
      detailLabel: 'Discount',
      detailValue: figureIn(row, 'discount_amount'),
      secondaryDetailLabel: 'Revenue',
      secondaryDetailValue: figureIn(row, 'revenue'),
      eyebrow: 'Promotion result',
    })),
    ranked: 'Promotion',
  }),

  deliveries: (report) => {
    const deliveries = report.rows('delivery_summary');
    return {
      hero: figure(
        'Total Deliveries',
        Math.max(report.kpi('total_deliveries'), totalOf(deliveries, 'total_deliveries', 'total_orders', 'total')),
      ),
      summary: [
        figure('Delivery Methods', deliveries.length),
        figure('Orders', report.kpi('total_orders')),
        figure('Today Orders', report.kpi('today_orders')),
      ],
      charts: [
        {
          id: 'delivery-order',
          title: 'Delivery Order Mix',
          type: 'donut',
          primaryLabel: 'Orders',
          data: sumsByName(deliveries, 'delivery_name', 'total_orders'),
        },
        {
          id: 'delivery-revenue',
          title: 'Delivery Revenue',
          type: 'bar',
          primaryLabel: 'Revenue',
          data: sumsByName(deliveries, 'delivery_name', 'revenue'),
        },
      ],
      details: deliveries.map((row) => ({
        title: textIn(row, 'delivery_name', 'name') || 'Unknown delivery',
        detailLabel: 'Orders',
        detailValue: figureIn(row, 'total_orders'),
        secondaryDetailLabel: 'Fee',
        secondaryDetailValue: figureIn(row, 'delivery_fee'),
        eyebrow: 'Delivery route',
      })),
      ranked: 'Delivery',
    };
  },
};

const read = (focus: ReportFocus, report: ReportOverview): FocusReport => FOCUSES[focus](reading(report));

export const reportHeroFigure = (focus: ReportFocus, report: ReportOverview): number => read(focus, report).hero.value;
export const reportHeroLabel = (focus: ReportFocus): string => read(focus, {}).hero.label;
export const buildReportSummary = (focus: ReportFocus, report: ReportOverview) => read(focus, report).summary;
export const buildReportCharts = (focus: ReportFocus, report: ReportOverview) => read(focus, report).charts;
export const buildReportDetails = (focus: ReportFocus, report: ReportOverview) => read(focus, report).details;
export const rankingTitleLabel = (focus: ReportFocus): string | undefined => read(focus, {}).ranked;
