import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/stock';

/** Says that cashiers may not open the stock pages. */
export function StockClosed() {
  const t = useT();
  return <ClosedPage title={t('stockAdj.forbiddenTitle')} description={t('stockAdj.forbiddenDescription')} />;
}
