import { useT } from '@/core/i18n/translate';
import type { ShopProfileForm } from '@/core/shop/profileForm';
import { CrudField, CrudFormSection } from '@/ui/fields/CrudField';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/settings/shopProfile';
import { controlsOf, isBookingType, type SectionProps } from './formParts';
import { SellerR18Section } from './SellerR18Section';
import { SellerTrustSection } from './TrustSections';

type Props = SectionProps & { saved: ShopProfileForm; owner: boolean; canWriteTrust: boolean };

export function MarketplaceSection({ saved, owner, canWriteTrust, ...props }: Props) {
  const t = useT();
  const { form, setField } = props;
  const { pick } = controlsOf(props);
  const choices = <const Value extends string>(name: string, values: Value[]) =>
    values.map((key) => ({ key, label: t(`shopProfile.${name}.${key}`) }));

  function setCommissionType(type: ShopProfileForm['seller_commission_type']) {
    if (type === form.seller_commission_type) return;
    setField('seller_commission_type', type);
    // Do not keep the typed commission, because Rp 2.500 must not become 2500%.
    setField('seller_commission_value', type === saved.seller_commission_type ? saved.seller_commission_value : '');
  }

  return (
    <CrudFormSection title={t('shopProfile.marketplace')}>
      <SwitchRow {...pick('is_multivendor')} title={t('shopProfile.multivendor')} hint={t('shopProfile.multivendorHint')} />
      {form.is_multivendor && (
        <>
          <CrudField label={t('shopProfile.approval')}>
            <ChipTabs {...pick('seller_approval_mode')} options={choices('approval', ['MANUAL', 'AUTO'])} />
          </CrudField>
          <CrudField label={t('shopProfile.commissionType')}>
            <ChipTabs
              value={form.seller_commission_type}
              onChange={setCommissionType}
              options={choices('commissionType', ['PERCENT', 'FLAT'])}
            />
          </CrudField>
          {form.seller_commission_type === 'FLAT' ? (
            <MoneyField {...pick('seller_commission_value')} label={t('shopProfile.commission')} />
          ) : (
            <NumberField
              label={t('shopProfile.commission')}
              {...pick('seller_commission_value')}
              onChange={(share) => setField('seller_commission_value', Number(share) > 100 ? '100' : share)}
              decimals={2}
              unit="%"
              placeholder="0"
            />
          )}
          <MoneyField {...pick('seller_min_withdrawal')} label={t('shopProfile.minWithdrawal')} />
          <CrudField label={t('shopProfile.fulfillment')}>
            <ChipTabs {...pick('seller_fulfillment_mode')} options={choices('fulfillment', ['MERCHANT', 'SELLER'])} />
          </CrudField>
          <SwitchRow
            {...pick('seller_product_moderation')}
            title={t('shopProfile.moderation')}
            hint={t('shopProfile.moderationHint')}
          />
          <SwitchRow {...pick('seller_contact_visible')} title={t('shopProfile.contactVisible')} />
          {canWriteTrust && <SellerTrustSection {...props} />}
          <SellerR18Section {...props} owner={owner} isBookingShop={isBookingType(form)} />
        </>
      )}
    </CrudFormSection>
  );
}
