import { type ComponentProps, useState } from 'react';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { typedNumber, typedRupiah } from '@/lib/text/typing';
import { keepCaret } from '@/platform/input/keepCaret';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/fields';

/** A field that hands on only what it keeps of the typed text: for `form.pick(name)`. */
export type TypedFieldProps = Omit<ComponentProps<typeof CrudTextField>, 'value' | 'onChange' | 'onChangeText'> & {
  value: string;
  onChange: (text: string) => void;
};

type NumberProps = TypedFieldProps & {
  /** Before the decimal sign. */
  maxDigits?: number;
  /** How many may follow it. The value holds a point, whatever is typed and shown. */
  decimals?: number;
  unit?: string;
};

/** A count or a measure. Its value is a text, so that an empty field is not 0. */
export function NumberField({ value, onChange, theirs, maxDigits, decimals = 0, unit, ...field }: NumberProps) {
  const sign = useLocaleStore(({ locale }) => (locale === 'id' ? ',' : '.'));
  // A stored 12.35 would become 123 with its last digit deleted.
  const kept = (text: string) => (decimals === 0 && value.includes('.') ? text.split(sign)[0] : text);
  return (
    <CrudTextField
      keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
      right={!!unit && <Txt v="small">{unit}</Txt>}
      {...field}
      value={value.replace('.', sign)}
      theirs={String(theirs ?? '').replace('.', sign)}
      onChangeText={(text) => onChange(typedNumber(kept(text), { maxDigits, decimals }))}
    />
  );
}

/** Numbers with more digits are no longer exact. */
const EXACT_DIGITS = 15;

/** Whole rupiah, grouped while they are typed. An amount above `max` is marked, never changed: the form refuses it. */
export function MoneyField({ value, onChange, theirs, max, error, onBlur, ...field }: TypedFieldProps & { max?: number }) {
  const t = useT();
  // Whoever deletes the 1 of 100.000 is about to type a 2 there: the zeros stay in sight until then.
  const [headless, setHeadless] = useState('');
  const shown = headless && typedRupiah(headless) === value ? headless : value && groupedThousands(Number(value));
  const tooMuch = max !== undefined && Number(value) > max ? t('fields.atMost', { amount: formatIdr(max) }) : undefined;
  return (
    <CrudTextField
      keyboardType="number-pad"
      placeholder="0"
      left={<Txt v="muted">Rp</Txt>}
      {...field}
      error={error || tooMuch}
      theirs={String(theirs ?? '') && formatIdr(Number(theirs))}
      value={shown}
      onChangeText={(text) => {
        const digits = typedRupiah(text);
        keepCaret();
        setHeadless(text.length < shown.length && /^\.?0[\d.]+$/.test(text) ? text.replace(/^\./, '') : '');
        if (digits.length <= EXACT_DIGITS) onChange(digits);
      }}
      onBlur={(event) => {
        setHeadless('');
        onBlur?.(event);
      }}
    />
  );
}
