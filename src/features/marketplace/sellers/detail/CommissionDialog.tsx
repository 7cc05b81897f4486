import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/marketplace/sellerDetail';
import { useSellerCommissionMutation } from '../api';
import type { CommissionType, SellerRecord } from '../records';
import { commissionText, effectiveCommission, readCommission, typedCommission } from '../rules';
import { useCommissionOf } from '../useSellerTerms';

type Values = { kind: CommissionType | 'inherit'; typed: string };

export function commissionValues(seller: SellerRecord): Values {
  const { inherited, type, value } = effectiveCommission(seller);
  return { kind: inherited ? 'inherit' : type, typed: String(value) };
}

export function CommissionDialog({ id, form }: { id: number; form: CrudForm<Values> }) {
  const t = useT();
  const saveCommission = useSellerCommissionMutation();
  const shopDefault = useCommissionOf(null);
  const { kind, typed } = form.values;
  const type = kind === 'inherit' ? null : kind;
  const value = type && readCommission(type, typed);

  const save = () =>
    form.save(() => saveCommission({ id, type, value }), {
      validate: () => ({ typed: type && value === null ? t('sellers.d.commissionInvalid') : null }),
      successMessage: t('sellers.d.commissionSaved'),
    });

  return (
    <CrudModal {...form.modal} title={t('sellers.d.editCommission')} onConfirm={save}>
      <ChipTabs<Values['kind']>
        value={kind}
        // With the text, so that a complaint about it goes with the kind that it was about.
        onChange={(chosen) => form.set({ kind: chosen, typed })}
        options={[
          { key: 'inherit', label: t('sellers.d.useDefault') },
          { key: 'PERCENT', label: t('sellers.d.percent') },
          { key: 'FLAT', label: t('sellers.d.flat') },
        ]}
      />
      {type ? (
        <CrudTextField
          {...form.text('typed')}
          onChangeText={(text) => form.set({ typed: typedCommission(type, text) })}
          label={t(type === 'FLAT' ? 'sellers.d.valueFlat' : 'sellers.d.valuePercent')}
          keyboardType={type === 'FLAT' ? 'number-pad' : 'decimal-pad'}
          selectTextOnFocus
          required
        />
      ) : (
        <Txt v="small">{t('sellers.d.inheritHint', { value: commissionText(shopDefault) })}</Txt>
      )}
    </CrudModal>
  );
}
