import { useT } from '@/core/i18n/translate';
import { CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import '@/texts/settings/shopRules';
import { MAX_TERMS_URL, MAX_TERMS_VERSION } from './customerTerms';
import { controlsOf, type SectionProps } from './formParts';

/** Set `canWriteTrust` if the user may decide whether customers can report problems. Otherwise, this setting is hidden. */
export function CustomerTrustSection({ canWriteTrust, ...props }: SectionProps & { canWriteTrust: boolean }) {
  const t = useT();
  const { text, pick } = controlsOf(props);
  return (
    <>
      {props.form.consent_supported && (
        <CrudFormSection title={t('r19.terms.title')} description={t('r19.terms.hint')}>
          <CrudTextField
            {...text('customer_terms_version')}
            label={t('r19.terms.version')}
            helperText={t('r19.terms.versionHint')}
            placeholder={t('r19.terms.versionPh')}
            autoCapitalize="none"
            maxLength={MAX_TERMS_VERSION}
          />
          <CrudTextField
            {...text('customer_terms_url')}
            label={t('r19.terms.url')}
            placeholder="https://"
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="url"
            maxLength={MAX_TERMS_URL}
          />
          <NumberField
            {...pick('customer_min_age')}
            label={t('r19.terms.minAge')}
            helperText={t('r19.terms.minAgeHint')}
            placeholder="-"
            maxDigits={2}
          />
        </CrudFormSection>
      )}
      {props.form.trust_supported && canWriteTrust && (
        <CrudFormSection title={t('r19.rep.setting')}>
          <SwitchRow {...pick('reports_enabled')} title={t('r19.rep.setting')} hint={t('r19.rep.settingHint')} />
        </CrudFormSection>
      )}
    </>
  );
}

export function SellerTrustSection(props: SectionProps) {
  const t = useT();
  const { pick } = controlsOf(props);
  if (!props.form.trust_supported) return null;
  return (
    <>
      <SwitchRow {...pick('seller_hide_unverified')} title={t('r19.sel.hideUnverified')} hint={t('r19.sel.hideUnverifiedHint')} />
      <SwitchRow {...pick('seller_profile_private')} title={t('r19.sel.private')} hint={t('r19.sel.privateHint')} />
    </>
  );
}
