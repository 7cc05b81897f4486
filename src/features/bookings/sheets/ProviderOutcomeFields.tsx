import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import '@/texts/bookings/bookingSheets';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import type { PolicyEntry } from '../records/bookingRecord';
import { methodTabs, PROVIDER_REFUND_METHODS } from './sheetRules';

type Values = { reason: string; method: string };

type Props = {
  /** What the action means for the customer's payment. Null if the back end does not allow the action. */
  terms: PolicyEntry | null | undefined;
  values: Values;
  onChange: (changes: Partial<Values>) => void;
};

/** The fields for a cancellation or no-show by the provider: the refund, its method and the reason. */
export function ProviderOutcomeFields({ terms, values, onChange }: Props) {
  const t = useT();
  const locale = useLocale();
  return (
    <>
      {!!terms?.money && (
        <Txt v="bodyBold">{t(`r19.pc.money.${terms.money}`, { amount: formatCurrency(terms.refund_amount) })}</Txt>
      )}
      {terms?.money === 'REFUND_DUE' && (
        <CrudField label={t('r19.pc.method')}>
          <ChipTabs
            options={methodTabs(PROVIDER_REFUND_METHODS, locale)}
            value={values.method}
            onChange={(method) => onChange({ method })}
          />
        </CrudField>
      )}
      <CrudTextField
        label={t('r19.pc.reason')}
        maxLength={255}
        value={values.reason}
        onChangeText={(reason) => onChange({ reason })}
      />
    </>
  );
}
