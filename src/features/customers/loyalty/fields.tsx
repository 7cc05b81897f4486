import { useT } from '@/core/i18n/translate';
import { REWARD_TYPE, REWARD_TYPE_OPTIONS } from '@/core/shop/options';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField, type TypedFieldProps } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import '@/texts/customers/loyalty';
import { type Choice, withChosenRecord } from '../choices';

/** Fields for the forms of levels, rewards and challenges. */

type FieldState<Value> = { value: Value; error?: string | null; onChange: (value: Value) => void };

type KindProps = { type: FieldState<string>; coupon: FieldState<number | null>; coupons?: Choice[]; optionsQuery?: OptionsQuery };

export function RewardKindFields({ type, coupon, coupons = [], optionsQuery }: KindProps) {
  const t = useT();
  return (
    <>
      <CrudSelectField
        {...type}
        label={t('rewards.type')}
        placeholder={t('rewards.choose')}
        options={REWARD_TYPE_OPTIONS.map(({ value }) => ({ value, label: t(`rewards.type.${value}`) }))}
        onChange={(chosen: string) => {
          type.onChange(chosen);
          if (chosen !== REWARD_TYPE.COUPON) coupon.onChange(null);
        }}
        required
      />
      {type.value === REWARD_TYPE.COUPON && (
        <CrudSelectField
          {...coupon}
          label={t('rewards.type.COUPON')}
          placeholder={t('rewards.choose')}
          options={withChosenRecord(coupons, coupon.value)}
          optionsQuery={optionsQuery}
          allowClear
          searchable
          required
        />
      )}
    </>
  );
}

export const CountField = (props: TypedFieldProps) => <NumberField placeholder="0" maxDigits={9} {...props} />;

export function ValidityField(props: TypedFieldProps) {
  const t = useT();
  return <CountField label={t('rewards.validFor')} helperText={t('rewards.validForHint')} {...props} />;
}

export function NotesField({ onChange, ...field }: FieldState<string>) {
  const t = useT();
  return (
    <CrudTextField {...field} onChangeText={onChange} label={t('rewards.notes')} placeholder={t('rewards.notes')} multiline />
  );
}

export function ActiveRow({ value, onChange, ...row }: FieldState<number> & { hint: string }) {
  const t = useT();
  return <SwitchRow {...row} title={t('rewards.active')} value={value === 1} onChange={(on) => onChange(on ? 1 : 0)} />;
}

/** Returns an error for the field if the user has typed 0. Use the result in `validate`. */
export const notZero = (field: string, text: string, message: string) => (text && !Number(text) ? { [field]: message } : {});
