import type { ComponentProps } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { StockSearchProduct } from '@/features/catalogue/products/productSearch';
import { CrudTextField } from '@/ui/fields/CrudField';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import { useStockReasonsQuery } from '../api';
import { reasonLabel } from '../format';
import { maxQty, type QtyEffect } from './adjustmentForm';

type ReasonProps = { value: string | null; onChange: (code: string) => void; error?: string | null; helperText?: string };

export function ReasonField(field: ReasonProps) {
  const t = useT();
  const locale = useLocale();
  const query = useStockReasonsQuery();
  const reasons = query.data ?? [];
  const options = reasons
    .filter(({ manual }) => manual)
    .map(({ code, direction }) => ({
      value: code,
      label: `${reasonLabel(code, reasons, locale)} (${t(`stockAdj.dir.${direction}`)})`,
    }));
  return (
    <CrudSelectField
      {...field}
      required
      label={t('stockAdj.field.reason')}
      placeholder={t('stockAdj.chooseReason')}
      options={options}
      optionsQuery={query}
    />
  );
}

export function NoteField(field: ComponentProps<typeof CrudTextField>) {
  const t = useT();
  return (
    <CrudTextField {...field} label={t('stockAdj.field.note')} placeholder={t('stockAdj.notePlaceholder')} maxLength={255} />
  );
}

type StepperProps = ComponentProps<typeof QtyStepper> & { product: StockSearchProduct | null; qtyEffect: QtyEffect };

/** The field for an adjustment: the new stock, or a quantity to add (+) or remove (−). */
export const AmountStepper = ({ product, qtyEffect, ...stepper }: StepperProps) => (
  <QtyStepper
    {...stepper}
    max={maxQty(product, qtyEffect)}
    {...(qtyEffect !== 'set' && {
      min: 1,
      placeholder: '0',
      prefix: qtyEffect > 0 ? '+' : '−',
      tone: qtyEffect > 0 ? 'in' : 'out',
    })}
  />
);

export const labelWithUnit = (label: string, product: StockSearchProduct | null): string =>
  product?.ingredient_unit ? `${label} (${product.ingredient_unit})` : label;
