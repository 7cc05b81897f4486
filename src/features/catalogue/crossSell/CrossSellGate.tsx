/*
 * Shows its children, or a page with an explanation if the user is a cashier.
 */
import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/catalogue/crossSell';

export function CrossSellGate({ children }: { children: ReactNode }) {
  const t = useT();
  // For a cashier the children are not rendered, so their queries do not start.
  if (!useIsCashier()) return children;
  return <ClosedPage icon="shopping-cart" title={t('crossSell.cashierTitle')} description={t('crossSell.cashierDescription')} />;
}
