import type { ReportOverview } from './overviewApi';
import {
  type ChartDatum,
  createChartDatum,
  figureIn,
  type ReportReader,
  reportReader,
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
  rankingTitle?: string;
};

const summaryItem = (label: string, value: number): ReportSummaryItem => ({ label, value });

const productRevenue = ({ rows }: ReportReader): ChartDatum[] =>
  rows('top_products').map((row) =>
    createChartDatum(valueIn(row, 'product_name', 'name'), row.revenue, valueIn(row, 'qty', 'items_sold')),
  );
const categoryRevenue = ({ rows }: ReportReader): ChartDatum[] =>
  rows('revenue_by_category').map((row) => createChartDatum(valueIn(row, 'product_category_name', 'category_name'), row.revenue));
const ordersByStatus = ({ rows }: ReportReader): ChartDatum[] =>
  rows('sales_by_status').map((row) => createChartDatum(row.status, row.total));
const promotionData = ({ rows }: ReportReader, field: string): ChartDatum[] =>
  rows('promotion_summary').map((row) => createChartDatum(valueIn(row, 'promotion_name', 'coupon_name', 'name'), row[field]));

function stockRisk({ kpi }: ReportReader): ChartDatum[] {
  const [low, out] = [kpi('low_stock_products'), kpi('out_of_stock_products')];
  return [
    createChartDatum('Healthy', Math.max(0, kpi('total_products') - low - out)),
    createChartDatum('Low Stock', low),
    createChartDatum('Out Of Stock', out),
  ];
}

const lowStock = ({ rows }: ReportReader): ReportDetailRow[] =>
  rows('low_stock_products').map((row) => ({
    title: textIn(row, 'product_name', 'name') || 'Unknown product',
    detailLabel: 'Stock',
    detailValue: figureIn(row, 'stock', 'total_stock'),
    eyebrow: textIn(row, 'sku') || 'Inventory item',
  }));

const REPORTS_BY_FOCUS: Record<ReportFocus, (report: ReportReader) => FocusReport> = {
  overview: (report) => ({
    hero: summaryItem('Gross Revenue', report.kpi('gross_revenue')),
    summary: [
      summaryItem('Gross Revenue', report.kpi('gross_revenue')),
      summaryItem('Orders', report.kpi('total_orders')),
      summaryItem('Customers', report.kpi('unique_customers')),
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
    hero: summaryItem('Total Orders', report.kpi('total_orders')),
    summary: [
      summaryItem('Paid Orders', report.kpi('total_orders')),
      summaryItem('Gross Revenue', report.kpi('gross_revenue')),
      summaryItem('AOV', report.kpi('average_order_value')),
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
    hero: summaryItem('Total Products', report.kpi('total_products')),
    summary: [
      summaryItem('Items Sold', report.kpi('items_sold')),
      summaryItem('Top Products', report.count('top_products')),
      summaryItem('Categories', report.count('revenue_by_category')),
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
    rankingTitle: 'Product',
  }),

  customers: (report) => ({
    hero: summaryItem('Unique Customers', report.kpi('unique_customers')),
    summary: [
      summaryItem('Customers', report.kpi('unique_customers')),
      summaryItem('Today Orders', report.kpi('today_orders')),
      summaryItem('Top Customers', report.count('top_customers')),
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
    rankingTitle: 'Customer',
  }),

  operations: (report) => ({
    hero: summaryItem('Total Orders', report.kpi('total_orders')),
    summary: [
      summaryItem('Total Stock', report.kpi('total_stock')),
      summaryItem('Low Stock', report.kpi('low_stock_products')),
      summaryItem('Out Of Stock', report.kpi('out_of_stock_products')),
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
    rankingTitle: 'Product',
  }),

  payments: (report) => {
    const payments = report.rows('payment_summary');
    return {
      hero: summaryItem(
        'Total Payments',
        Math.max(report.kpi('total_payments'), totalOf(payments, 'total_orders', 'total_payments', 'total')),
      ),
      summary: [
        summaryItem('Payment Methods', payments.length),
        summaryItem('Gross Revenue', report.kpi('gross_revenue')),
        summaryItem('Today Revenue', report.kpi('today_revenue')),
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
      rankingTitle: 'Payment',
    };
  },

  inventory: (report) => ({
    hero: summaryItem('Low Stock Products', report.kpi('low_stock_products')),
    summary: [
      summaryItem('Products', report.kpi('total_products')),
      summaryItem('Total Stock', report.kpi('total_stock')),
      summaryItem('Low Stock', report.kpi('low_stock_products')),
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
    rankingTitle: 'Product',
  }),

  promotions: (report) => ({
    hero: summaryItem('Active Promotions', Math.max(report.kpi('active_promotions'), report.count('promotion_summary'))),
    summary: [
      summaryItem('Promotions', report.count('promotion_summary')),
      summaryItem('Top Products', report.count('top_products')),
      summaryItem('Gross Revenue', report.kpi('gross_revenue')),
    ],
    charts: [
      {
        id: 'promotion-discount',
        title: 'Discount Allocation',
        type: 'donut',
        primaryLabel: 'Discount',
        data: promotionData(report, 'discount_amount'),
      },
      {
        id: 'promotion-revenue',
        title: 'Revenue by Promotion',
        type: 'bar',
        primaryLabel: 'Revenue',
        data: promotionData(report, 'revenue'),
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
    rankingTitle: 'Promotion',
  }),

  deliveries: (report) => {
    const deliveries = report.rows('delivery_summary');
    return {
      hero: summaryItem(
        'Total Deliveries',
        Math.max(report.kpi('total_deliveries'), totalOf(deliveries, 'total_deliveries', 'total_orders', 'total')),
      ),
      summary: [
        summaryItem('Delivery Methods', deliveries.length),
        summaryItem('Orders', report.kpi('total_orders')),
        summaryItem('Today Orders', report.kpi('today_orders')),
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
      rankingTitle: 'Delivery',
    };
  },
};

const contentOf = (focus: ReportFocus, report: ReportOverview): FocusReport => REPORTS_BY_FOCUS[focus](reportReader(report));

export const reportHeroFigure = (focus: ReportFocus, report: ReportOverview): number => contentOf(focus, report).hero.value;
export const reportHeroLabel = (focus: ReportFocus): string => contentOf(focus, {}).hero.label;
export const buildReportSummary = (focus: ReportFocus, report: ReportOverview) => contentOf(focus, report).summary;
export const buildReportCharts = (focus: ReportFocus, report: ReportOverview) => contentOf(focus, report).charts;
export const buildReportDetails = (focus: ReportFocus, report: ReportOverview) => contentOf(focus, report).details;
export const rankingTitleLabel = (focus: ReportFocus): string | undefined => contentOf(focus, {}).rankingTitle;
