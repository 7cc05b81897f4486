import { useMemo } from 'react';
import { wholeMoney } from '@/lib/numbers/money';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useCurrency } from '@/pos/data/shopFacts';
import { useTranslate } from '@/pos/language/useTranslate';
import type { FnbTable } from './billModel';
import { seatsOf, tableLabel } from './floor';

export function useBillTexts() {
  const t = useTranslate();
  const currency = useCurrency();
  return useMemo(
    () => ({
      t,
      say: (template: string, values: Record<string, unknown>) => formatTemplate(t(template), values),
      money: (amount: number) => wholeMoney(currency, amount),
      nameOf: (table?: Partial<FnbTable> | null) => `${t('Table')} ${tableLabel(table) || '-'}`,
      placeOf: (table: FnbTable) => `${table.area || t('No area')} · ${seatsOf(table)} ${t('pax')}`,
    }),
    [t, currency],
  );
}
