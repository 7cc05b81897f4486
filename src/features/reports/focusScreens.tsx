import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { useScreenPath } from '@/ui/frame/useScreenPath';
import type { ReportFocus } from './focusDefinitions';
import { LegacyReportScreen } from './LegacyReportScreen';

function ReportPage({ focus }: { focus: ReportFocus }) {
  const { label } = getLocalizedRoute(getCurrentRoute(useScreenPath()), useLocale());
  return <LegacyReportScreen title={label} focus={focus} />;
}

export const OverviewScreen = () => <ReportPage focus="overview" />;
export const SalesPerformanceScreen = () => <ReportPage focus="sales" />;
export const ProductPerformanceScreen = () => <ReportPage focus="products" />;
export const CustomerInsightsScreen = () => <ReportPage focus="customers" />;
export const OperationsScreen = () => <ReportPage focus="operations" />;
export const PaymentsReportScreen = () => <ReportPage focus="payments" />;
export const InventoryReportScreen = () => <ReportPage focus="inventory" />;
export const PromotionsScreen = () => <ReportPage focus="promotions" />;
export const DeliveriesScreen = () => <ReportPage focus="deliveries" />;
