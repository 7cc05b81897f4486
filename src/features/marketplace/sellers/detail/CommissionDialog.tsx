import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/crud';
import '@/texts/marketplace/sellerDetail';
import type { commissionRecord } from '../api';
import { commissionText, readCommission, typedCommission } from '../rules';
import { useCommissionOf } from '../useSellerTerms';

type Form = RecordForm<typeof commissionRecord>;

export function CommissionDialog({ form }: { form: Form }) {
  const t = useT();
  const shopDefault = useCommissionOf(null);
  const { kind, typed } = form.values;
  const type = kind === 'inherit' ? null : kind;

  function commissionElsewhere() {
    const theirs = { kind: form.theirs('kind'), typed: form.theirs('typed') };
    if (theirs.kind === undefined && theirs.typed === undefined) return undefined;
    const now = theirs.kind ?? kind;
    if (now === 'inherit') return t('sellers.d.useDefault');
    return commissionText({ type: now, value: num(theirs.typed ?? typed), inherited: false });
  }
  const elsewhere = commissionElsewhere();

  const saveCommission = () =>
    form.save({
      validate: () => ({ typed: type && readCommission(type, typed) === null ? t('sellers.d.commissionInvalid') : null }),
      successMessage: t('sellers.d.commissionSaved'),
    });

  return (
    <CrudModal {...form.modal} title={t('sellers.d.editCommission')} onConfirm={saveCommission}>
      <ChipTabs<Form['values']['kind']>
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
          theirs={elsewhere}
          onChangeText={(text) => form.set({ typed: typedCommission(type, text) })}
          label={t(type === 'FLAT' ? 'sellers.d.valueFlat' : 'sellers.d.valuePercent')}
          keyboardType={type === 'FLAT' ? 'number-pad' : 'decimal-pad'}
          selectTextOnFocus
          required
        />
      ) : (
        <>
          <Txt v="small">{t('sellers.d.inheritHint', { value: commissionText(shopDefault) })}</Txt>
          <FieldError message={elsewhere && t('crud.nowElsewhere', { value: elsewhere })} />
        </>
      )}
    </CrudModal>
  );
}
