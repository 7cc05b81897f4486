/*
 * Lets its children through only for users who are not cashiers, in a shop of type `FNB`. The
 * cashier check comes first, so a cashier in another type of shop sees the text about missing
 * access.
 */
import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useShopType } from '@/core/shop/shopType';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/operations/kitchen';

export function KitchenGate({ children }: { children: ReactNode }) {
  const t = useT();
  const isCashier = useIsCashier();
  const isRestaurant = useShopType() === 'FNB';
  if (isCashier) return <ClosedPage title={t('kitchen.forbiddenTitle')} description={t('kitchen.forbiddenDescription')} />;
  if (!isRestaurant) return <ClosedPage title={t('kitchen.fnbOnlyTitle')} description={t('kitchen.fnbOnlyDescription')} />;
  return children;
}
