import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { LegacyReportScreen } from './FocusReportScreen';
import type { ReportFocus } from './focusDefinitions';

type Props = { path: string; focus: ReportFocus; otherwise: string };

/** One side of the shop's figures, under the title of the path that it stands at. */
function ReportPage({ path, focus, otherwise }: Props) {
  const locale = useLocale();
  return <LegacyReportScreen title={getRouteText(path, locale)?.label ?? otherwise} focus={focus} />;
}

export const OverviewScreen = () => <ReportPage path="/overview" focus="overview" otherwise="Overview" />;
export const SalesPerformanceScreen = () => <ReportPage path="/sales-performance" focus="sales" otherwise="Sales Performance" />;
export const ProductPerformanceScreen = () => (
  <ReportPage path="/product-performance" focus="products" otherwise="Product Performance" />
);
export const CustomerInsightsScreen = () => (
  <ReportPage path="/customer-insights" focus="customers" otherwise="Customer Insights" />
);
export const OperationsScreen = () => <ReportPage path="/operations" focus="operations" otherwise="Operations" />;
export const PaymentsReportScreen = () => <ReportPage path="/payments" focus="payments" otherwise="Payments" />;
export const InventoryReportScreen = () => <ReportPage path="/inventory-report" focus="inventory" otherwise="Inventory Report" />;
export const PromotionsScreen = () => <ReportPage path="/promotions" focus="promotions" otherwise="Promotions" />;
export const DeliveriesScreen = () => <ReportPage path="/deliveries" focus="deliveries" otherwise="Deliveries" />;
