import { useT } from '@/core/i18n/translate';
import type { RequiredSellerDocument } from '@/core/shop/profileForm';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/settings/shopRules';
import { DocumentRuleCard } from './DocumentRuleCard';
import { controlsOf, type SectionProps } from './formParts';
import { MAX_HOLD_DAYS, MAX_REQUIRED_DOCUMENTS } from './sellerSettings';

const NEW_RULE: RequiredSellerDocument = { key: '', label: '', valid_days: '', required: true, touched: false };

/** The rules of the marketplace for its sellers. Most of these rules can be changed only by the owner. */
export function SellerR18Section({ owner, isBookingShop, ...props }: SectionProps & { owner: boolean; isBookingShop: boolean }) {
  const t = useT();
  const { form, errors, setField } = props;
  if (!form.seller_r18_supported) return null;
  const { pick } = controlsOf(props);
  const rules = form.seller_required_documents;
  const setRules = (next: RequiredSellerDocument[]) => setField('seller_required_documents', next);
  const ownersHint = (hint: string) => (owner ? hint : t('r18.ownerOnly'));

  return (
    <>
      <SwitchRow {...pick('seller_directory_enabled')} title={t('r18.dir.title')} hint={t('r18.dir.hint')} />
      {form.location_filter_supported && (
        <SwitchRow {...pick('location_filter_enabled')} title={t('r18.loc.title')} hint={t('r18.loc.hint')} />
      )}
      {isBookingShop && (
        <SwitchRow
          {...pick('seller_can_manage_bookings')}
          title={t('r18.sbm.title')}
          hint={ownersHint(t('r18.sbm.hint'))}
          disabled={!owner}
        />
      )}
      <NumberField
        {...pick('seller_payout_hold_days')}
        label={t('r18.hold.title')}
        helperText={ownersHint(t('r18.hold.hint', { n: MAX_HOLD_DAYS }))}
        placeholder="0"
        maxDigits={2}
        editable={owner}
      />
      <SwitchRow
        {...pick('seller_signup_page_enabled')}
        title={t('r18.signup.title')}
        hint={ownersHint(t('r18.signup.hint'))}
        disabled={!owner}
      />

      <SectionHead
        v="bodyBold"
        title={t('r18.docs.title')}
        subtitle={ownersHint(t('r18.docs.hint', { n: MAX_REQUIRED_DOCUMENTS }))}
      />
      <FieldError message={errors.seller_required_documents} />
      {rules.map((rule, index) => (
        <DocumentRuleCard
          key={index}
          rule={rule}
          editable={owner}
          withValidity={form.trust_supported}
          onChange={(changes) => setRules(rules.map((other) => (other === rule ? { ...rule, ...changes } : other)))}
          onRemove={() => setRules(rules.filter((other) => other !== rule))}
        />
      ))}
      {owner && rules.length < MAX_REQUIRED_DOCUMENTS && (
        <Button
          block
          variant="soft"
          icon="plus"
          label={t('r18.docs.add')}
          onPress={() => setRules([...rules, { ...NEW_RULE }])}
        />
      )}
      {rules.length > 0 && <Txt v="small">{t('r18.docs.keepKeys')}</Txt>}
    </>
  );
}
