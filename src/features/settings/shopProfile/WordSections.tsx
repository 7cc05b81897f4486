import { useT } from '@/core/i18n/translate';
import { LABEL_MAX_LENGTH } from '@/core/shop/shopWords';
import { CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/bookings/attendee';
import '@/texts/settings/shopModules';
import '@/texts/settings/shopRules';
import '@/texts/shopWords';
import { controlsOf, isBookingType, type SectionProps } from './formParts';
import { type ModuleFlags, visibleM1Labels } from './moduleLabels';
import { MAX_LABEL_LENGTH } from './sellerSettings';

/** The shop's own words for "seller", "service" and the like. */
export function VocabularySection(props: SectionProps) {
  const t = useT();
  const { form } = props;
  const { text } = controlsOf(props);
  if (!form.labels_supported) return null;
  return (
    <CrudFormSection title={t('r18.label.title')} description={t('r18.label.hint')}>
      {(['seller', 'service', 'address'] as const).map((word) => (
        <CrudTextField
          key={word}
          {...text(`${word}_label` as const)}
          label={t(`r18.label.${word}`)}
          placeholder={t(`r18.label.${word}Ph`)}
          maxLength={MAX_LABEL_LENGTH}
        />
      ))}
      {form.consent_supported && isBookingType(form) && (
        <CrudTextField
          {...text('attendee_label')}
          label={t('r19.att.labelSetting')}
          placeholder={t('r19.att.default')}
          maxLength={MAX_LABEL_LENGTH}
        />
      )}
    </CrudFormSection>
  );
}

/** The fields for the shop's own words, such as its word for "pass". */
export function M1LabelsSection({ flags, ...props }: SectionProps & { flags: ModuleFlags }) {
  const t = useT();
  const { text } = controlsOf(props);
  const fields = visibleM1Labels(props.form, flags);
  if (fields.length === 0) return null;
  return (
    <CrudFormSection title={t('m1.label.title')} description={t('m1.label.hint')}>
      {fields.map((field) => {
        const word = field.replace('_label', '');
        return (
          <CrudTextField
            key={field}
            {...text(field)}
            label={t(`m1.label.${word}`)}
            placeholder={t(`m1.word.${word}`)}
            maxLength={LABEL_MAX_LENGTH}
          />
        );
      })}
    </CrudFormSection>
  );
}
