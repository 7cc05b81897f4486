import { useT } from '@/core/i18n/translate';
import { EmptyState } from '@/kit/EmptyState';
import { DashboardFrame } from './DashboardFrame';
import '@/texts/shell';

/** Stands where a page of the menu is not built yet, under that page's own title. */
export function PageToCome() {
  const t = useT();
  return (
    <DashboardFrame>
      <EmptyState icon="tool" title={t('shell.pageToCome')} subtitle={t('shell.pageToComeHint')} />
    </DashboardFrame>
  );
}
