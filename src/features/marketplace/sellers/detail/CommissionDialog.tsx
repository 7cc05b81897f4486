import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/crud';
import '@/texts/marketplace/sellerDetail';
import type { commissionRecord } from '../api';
import { commissionText, readCommission } from '../rules';
import { useCommissionOf } from '../useSellerTerms';

type Form = RecordForm<typeof commissionRecord>;

export function CommissionDialog({ form }: { form: Form }) {
  const t = useT();
  const locale = useLocale();
  const shopDefault = useCommissionOf(null);
  const { kind, typed } = form.values;
  const type = kind === 'inherit' ? null : kind;

  function commissionElsewhere() {
    const theirs = { kind: form.theirs('kind'), typed: form.theirs('typed') };
    if (theirs.kind === undefined && theirs.typed === undefined) return undefined;
    const newKind = theirs.kind ?? kind;
    if (newKind === 'inherit') return t('sellers.d.useDefault');
    return commissionText({ type: newKind, value: num(theirs.typed ?? typed), inherited: false }, locale);
  }
  const theirs = commissionElsewhere();
  const conflictText = theirs && t('crud.nowElsewhere', { value: theirs });
  const { error, ...typedField } = form.pick('typed');
  const field = { ...typedField, theirs: undefined, error: conflictText || error, selectTextOnFocus: true, required: true };

  const saveCommission = () =>
    form.save({
      validate: () => ({ typed: type && readCommission(type, typed) === null ? t('sellers.d.commissionInvalid') : null }),
      successMessage: t('sellers.d.commissionSaved'),
    });

  return (
    <CrudModal {...form.modal} title={t('sellers.d.editCommission')} onConfirm={saveCommission}>
      <ChipTabs<Form['values']['kind']>
        value={kind}
        onChange={(chosen) => form.set({ kind: chosen })}
        options={[
          { key: 'inherit', label: t('sellers.d.useDefault') },
          { key: 'PERCENT', label: t('sellers.d.percent') },
          { key: 'FLAT', label: t('sellers.d.flat') },
        ]}
      />
      {type === 'FLAT' && <MoneyField {...field} label={t('sellers.d.valueFlat')} />}
      {type === 'PERCENT' && <NumberField {...field} label={t('sellers.d.valuePercent')} decimals={2} />}
      {!type && (
        <>
          <Txt v="small">{t('sellers.d.inheritHint', { value: commissionText(shopDefault, locale) })}</Txt>
          <FieldError message={conflictText} />
        </>
      )}
    </CrudModal>
  );
}
