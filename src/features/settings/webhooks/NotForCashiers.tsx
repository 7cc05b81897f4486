/*
 * Shows a closed page instead of the content to cashiers. The children are then not mounted, so
 * their queries do not start.
 */
import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/settings/webhooks';

export function NotForCashiers({ children }: { children: ReactNode }) {
  const t = useT();
  return useIsCashier() ? (
    <ClosedPage title={t('webhooks.forbiddenTitle')} description={t('webhooks.forbiddenDescription')} />
  ) : (
    children
  );
}
