import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';

/** Says that the user has no access to a purchasing page. */
export function PurchasingClosed({ heading }: { heading?: string }) {
  const t = useT();
  return <ClosedPage heading={heading} title={t('stockAdj.forbiddenTitle')} description={t('po.forbiddenDescription')} />;
}
