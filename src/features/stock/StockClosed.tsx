import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/stock';

/** Cashiers see this page instead of a stock page. */
export function StockClosed() {
  const t = useT();
  return <ClosedPage title={t('stockAdj.forbiddenTitle')} description={t('stockAdj.forbiddenDescription')} />;
}
