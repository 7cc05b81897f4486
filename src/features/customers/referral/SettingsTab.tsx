/*
 * Shows the referral settings as one form and saves them as a whole. The values live in the record
 * form, and the reward cards, the fields and the switches get their props from it by name. The
 * offer sentence near the end is built from the same unsaved values, so it follows each edit.
 * Pressing save runs `form.save`, which gets `write` as the step that checks the values and then
 * sends them. A problem found by that check ends up in `form.error`, just like a refusal by the
 * server.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { ErrorBanner } from '@/ui/crud/CrudModal';
import { FormButton } from '@/ui/crud/PageActions';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/common';
import '@/texts/customers/referral';
import { referralRecord, useCouponOptions } from './api';
import { RewardCard } from './RewardCard';
import type { ReferralSettings } from './records';
import { offerSentence, settingsProblem } from './settings';

/** Edits the settings of the referral programme. */
export function SettingsTab({ settings }: { settings: ReferralSettings }) {
  const t = useT();
  const locale = useLocale();
  // One query serves both reward cards and the offer sentence. Until it has data, the sentence
  // gets an empty list and names the coupon only in general words.
  const coupons = useCouponOptions();
  const [hasSaved, setSaved] = useState(false);
  // The first `settings` may be an old copy, so follow the re-read. After a save, the form keeps its values.
  const form = useRecordForm(referralRecord, { row: settings, staysOpen: true, followsRow: !hasSaved });

  // Throws the translated problem instead of returning it, so that the form treats a failed check
  // like a failed request: the banner shows the text and no success message appears. For example,
  // a hold of 61 days stops here and nothing is sent.
  async function write() {
    const problem = settingsProblem(form.values);
    if (problem) throw new Error(t(`referral.validation.${problem}`));
    // Comes after the check, so an invalid form goes on following the row, and before the request,
    // so that a re-read caused by the save cannot replace the values in the form. Nothing sets it
    // back to false while the tab stays mounted.
    setSaved(true);
    return form.write();
  }
  const save = () => form.save({ successMessage: t('referral.settings.saved') }, write);

  // The name selects the form value and both texts, so a new name here also needs a label and a
  // text with the same name plus `Help`.
  const field = (name: 'minOrder' | 'window' | 'hold' | 'expiry' | 'capMonth' | 'capTotal' | 'budget') => ({
    ...form.pick(name),
    label: t(`referral.field.${name}`),
    helperText: t(`referral.field.${name}Help`),
  });
  // `side` is both the name of the form value and the start of the text keys, so the two cards
  // differ in nothing else.
  const rewardCard = (side: 'referrer' | 'friend') => (
    <RewardCard
      title={t(`referral.settings.${side}Reward`)}
      help={t(`referral.settings.${side}Help`)}
      {...form.pick(side)}
      coupons={coupons}
    />
  );
  const days = t('referral.field.days');
  const unlimited = t('referral.field.unlimited');

  return (
    <>
      <SectionCard title={t('referral.settings.program')}>
        <SwitchRow {...form.toggle('enabled')} title={t('referral.settings.enabled')} hint={t('referral.settings.enabledHelp')} />
      </SectionCard>
      {rewardCard('referrer')}
      {rewardCard('friend')}
      <SectionCard title={t('referral.settings.rules')}>
        <MoneyField {...field('minOrder')} />
        <FieldRow>
          <NumberField {...field('window')} unit={days} />
          <NumberField {...field('hold')} unit={days} />
        </FieldRow>
        <SwitchRow {...form.toggle('delivered')} title={t('referral.field.delivered')} hint={t('referral.field.deliveredHelp')} />
        <NumberField {...field('expiry')} unit={days} />
      </SectionCard>
      <SectionCard title={t('referral.settings.caps')} subtitle={t('referral.settings.capsHelp')}>
        <NumberField {...field('capMonth')} maxDigits={9} placeholder={unlimited} />
        <NumberField {...field('capTotal')} maxDigits={9} placeholder={unlimited} />
        <MoneyField {...field('budget')} placeholder={unlimited} />
      </SectionCard>
      <SectionCard title={t('referral.settings.terms')}>
        <CrudTextField
          {...form.text('terms')}
          label={t('referral.field.terms')}
          helperText={t('referral.field.termsHelp')}
          multiline
          maxLength={2000}
        />
      </SectionCard>
      <SectionCard title={t('referral.preview.title')}>
        <Txt>{offerSentence(form.values, coupons.data ?? [], locale)}</Txt>
      </SectionCard>
      {!!form.error && <ErrorBanner message={form.error} />}
      <FormButton block label={t(form.busy ? 'common.saving' : 'common.save')} disabled={form.busy} onPress={save} />
    </>
  );
}
