import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/stock';

/** Shown to a cashier instead of a stock page. */
export function StockClosed() {
  const t = useT();
  return <ClosedPage title={t('stockAdj.forbiddenTitle')} description={t('stockAdj.forbiddenDescription')} />;
}
