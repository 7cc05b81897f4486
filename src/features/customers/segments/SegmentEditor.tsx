/*
 * Lets the user create or edit a segment: its name, its conditions and a live preview of the
 * matching customers. The values and errors live in `form`, and each change to a condition
 * replaces the whole list through `setConditions`. On save, the conditions are checked strictly,
 * and each error is filed under the key of its condition so that the right card shows it.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FieldError, FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/segments';
import type { segmentRecord } from './api';
import { ConditionCard } from './ConditionCard';
import { LivePreview } from './LivePreview';
import { buildRules, newCondition, PASS_RULE_KEYS, SEGMENT_RULE_KEYS, type SegmentCondition } from './rules';
import { faultText, ruleLabel } from './ruleTexts';

export function SegmentEditor({ form }: { form: RecordForm<typeof segmentRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const locale = useLocale();
  const sellsPasses = useModuleOn('passes');
  const { id, name, conditions } = form.values;

  // Offers each rule once, because the rule key also identifies the card and its error. Pass rules
  // are offered only while the passes module is on, but a stored condition with such a rule still
  // gets its card.
  const unusedRules = SEGMENT_RULE_KEYS.filter(
    (key) => !conditions.some((condition) => condition.key === key) && (sellsPasses || !PASS_RULE_KEYS.includes(key)),
  );

  function setConditions(newConditions: SegmentCondition[]) {
    form.set({ conditions: newConditions });
    // Removes the errors of all conditions and keeps that of the name. An error can depend on two
    // conditions: if the minimum exceeds the maximum, changing either one can solve it.
    form.setFieldErrors((errors) => ({ name: errors.name }));
  }

  function save() {
    // Uses `strict`, as the payload of `segmentRecord` does. The two calls must agree, or the form
    // could accept conditions for which the payload holds an error instead of rules.
    const result = buildRules(conditions, { strict: true });
    // A fault without a key belongs to no single card, so it goes under `conditions` and appears
    // below the list. If there is no fault, this is false, and spreading false adds nothing.
    const ruleErrors = 'error' in result && { [result.key ?? 'conditions']: faultText(result, locale) };
    return form.save({
      // Joins the errors of the name and the conditions, so the user sees both after one attempt.
      validate: () => ({ ...requireFields({ name }, t('segments.nameRequired')), ...ruleErrors }),
      successMessage: t(id ? 'segments.updated' : 'segments.created'),
    });
  }

  // The cards find their condition by object identity, so an edit replaces one object and leaves
  // the others as they are. The select for a new condition always has the value null, so it works
  // as an add button. It passes on the current month as 1 to 12, because `getMonth` counts from 0:
  // January gives 0 + 1 = 1.
  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'segments.editTitle' : 'segments.create')}
      description={t('segments.modalDescription')}
      confirmLabel={id ? t('segments.update') : copy('create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('segments.segment')}>
          <CrudTextField
            {...form.text('name')}
            label={t('segments.fieldName')}
            placeholder={t('segments.namePlaceholder')}
            maxLength={100}
            required
          />
        </FormTile>
        <FormTile title={t('segments.conditions')} hint={t('segments.conditionsHint')}>
          {conditions.map((condition) => (
            <ConditionCard
              key={condition.key}
              condition={condition}
              error={form.fieldErrors[condition.key]}
              onChange={(value) => setConditions(conditions.map((other) => (other === condition ? { ...other, value } : other)))}
              onRemove={() => setConditions(conditions.filter((other) => other !== condition))}
            />
          ))}
          {unusedRules.length > 0 && (
            <CrudSelectField
              label={conditions.length > 0 ? t('segments.andCondition') : undefined}
              placeholder={t('segments.addCondition')}
              options={unusedRules.map((key) => ({ value: key, label: ruleLabel(key, locale) }))}
              value={null}
              onChange={(key: SegmentCondition['key']) =>
                setConditions([...conditions, newCondition(key, new Date().getMonth() + 1)])
              }
            />
          )}
          <FieldError message={form.fieldErrors.conditions} />
        </FormTile>
        <FormTile title={t('segments.matching')}>
          <LivePreview conditions={conditions} open={form.modal.open} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
