/*
 * Supplies the description and position fields that forms of this feature share.
 */
import { useT } from '@/core/i18n/translate';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import '@/texts/catalogue/categories';

export function DescriptionField(field: { value: string; onChangeText: (text: string) => void }) {
  const label = useT()('categories.description');
  return <CrudTextField {...field} label={label} placeholder={label} multiline style={{ minHeight: 96 }} />;
}

/**
 * Applies if the caller sets no `max`. A higher number is cut to the limit: with a `max` of 9999,
 * typing 123456 gives 9999.
 */
const HIGHEST_ORDER = 999_999_999;

/**
 * `value` is a number, so typing 07 shows 7.
 */
type OrderProps = { value: number; onChange: (order: number) => void; label: string; helperText?: string; max?: number };

/** A number field for the position of a record in a list. An empty field counts as 0. */
export const OrderField = ({ value, onChange, max = HIGHEST_ORDER, ...texts }: OrderProps) => (
  <NumberField
    {...texts}
    placeholder="0"
    selectTextOnFocus
    value={String(value)}
    onChange={(digits) => onChange(Math.min(Number(digits), max))}
  />
);
