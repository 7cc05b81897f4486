/*
 * Decides whether the recipe pages are open to this user and shows a closed page instead if they
 * are not. The hook gives the decision, and the gate renders its children only when there is no
 * reason to block.
 */
import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useIngredientModeAvailable } from '@/features/catalogue/products/ProductKindSwitch';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/stock/recipes';

type Reason = 'cashier' | 'notFnb';
export type RecipesAccess = { allowed: boolean; reason: Reason | null };

export function useRecipesAccess(): RecipesAccess {
  const allowed = useIngredientModeAvailable();
  const reason = useIsCashier() ? 'cashier' : 'notFnb';
  return { allowed, reason: allowed ? null : reason };
}

function RecipesBlocked({ reason }: { reason: Reason }) {
  const t = useT();
  // The reason is part of the text key, so a new `Reason` needs both a title and a description
  // text.
  return <ClosedPage icon="coffee" title={t(`recipes.${reason}Title`)} description={t(`recipes.${reason}Description`)} />;
}

export function RecipesGate({ children }: { children: ReactNode }) {
  const { reason } = useRecipesAccess();
  return reason ? <RecipesBlocked reason={reason} /> : children;
}
