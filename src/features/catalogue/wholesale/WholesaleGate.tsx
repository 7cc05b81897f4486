import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useShopType } from '@/core/shop/shopType';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/catalogue/wholesale';

export function WholesaleClosed({ reason }: { reason: 'cashier' | 'unsupported' | 'noProduct' }) {
  const t = useT();
  return <ClosedPage icon="layers" title={t(`wholesale.${reason}Title`)} description={t(`wholesale.${reason}Description`)} />;
}

/** Closes the wholesale pages to cashiers, and to booking and rental shops, which have no wholesale prices. */
export function WholesaleGate({ children }: { children: ReactNode }) {
  const isCashier = useIsCashier();
  const shopType = useShopType();
  if (isCashier) return <WholesaleClosed reason="cashier" />;
  return ['BOOKING', 'RENTAL'].includes(shopType) ? <WholesaleClosed reason="unsupported" /> : children;
}
