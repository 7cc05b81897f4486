/*
 * Renders its children for an owner or admin; for other users it shows a no-access page and does
 * not mount the children.
 */
import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/catalogue/bundles';

export function BundlesGate({ children }: { children: ReactNode }) {
  const t = useT();
  return useIsOwnerOrAdmin() ? (
    children
  ) : (
    <ClosedPage title={t('bundles.noAccessTitle')} description={t('bundles.noAccessHelp')} />
  );
}
