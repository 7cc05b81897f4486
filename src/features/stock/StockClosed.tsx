import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/stock';

/** Tells a cashier that stock pages are closed to cashiers. */
export function StockClosed() {
  const t = useT();
  return <ClosedPage title={t('stockAdj.forbiddenTitle')} description={t('stockAdj.forbiddenDescription')} />;
}
