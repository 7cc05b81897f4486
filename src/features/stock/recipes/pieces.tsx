import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/stock/recipes';
import type { ApplyCostItem } from '../recipeRecords';
import { useFailureText } from './errors';
import { rupiahOrDash, skipKey } from './recipeTexts';

export const Warning = ({ children }: { children: string }) => (
  <Txt v="small" color={useUi().color.warning}>
    {children}
  </Txt>
);

type Read<Data> = { data?: Data; error: unknown; refetch: () => unknown };
type AnswerProps<Data> = { of: Read<Data>; placeholders?: number; children: (data: Data) => ReactNode };

/**
 * Renders the data of a query. Before the first response, renders placeholders or an error. If a later request fails, the data
 * stays below the error.
 */
export function Answer<Data>({ of: { data, error, refetch }, placeholders = 3, children }: AnswerProps<Data>) {
  const failureText = useFailureText();
  return (
    <>
      {!!error && <RetryLine message={failureText(error)} onRetry={() => refetch()} />}
      {data ? children(data) : !error && <SkeletonRows count={placeholders} />}
    </>
  );
}

/** Shows how a recipe changes the cost, or why it does not. */
export function CostChange({ item }: { item: ApplyCostItem }) {
  const t = useT();
  if (item.action !== 'UPDATE') return <Warning>{t(skipKey(item.reason))}</Warning>;
  const [before, after] = [item.current_cost_price, item.new_cost_price].map(rupiahOrDash);
  return <Txt v="small">{t('recipes.apply.beforeAfter', { before, after })}</Txt>;
}
