/*
 * Renders the card in which the user picks a label template and sets the options of a print job.
 * It holds no state of its own: `options` comes in as a prop, and each control passes just the
 * field that it changed to `onChange`, so the parent must merge this partial object into its
 * options. The switches and the policy chips don't depend on the template query, so they stay
 * usable while it loads or after it has failed.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { isSheet } from '@/lib/labels/layout';
import type { InvalidPolicy, LabelTemplate, MissingPolicy } from '@/lib/labels/records';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/labels';
import { useLabelTemplatesQuery } from './api';
import { labelErrorMessage } from './errors';
import { cellCount, type LabelOptions } from './labelJob';

/**
 * The chips appear in this order, and each key also completes a translation key such as
 * `labels.missing.sku`, so a new policy needs a text too.
 */
const MISSING_POLICIES: MissingPolicy[] = ['error', 'skip', 'sku'];
const INVALID_POLICIES: InvalidPolicy[] = ['error', 'code128', 'skip'];

type Props = { template?: LabelTemplate; options: LabelOptions; onChange: (changes: Partial<LabelOptions>) => void };

export function LayoutCard({ template, options, onChange }: Props) {
  const t = useT();
  const locale = useLocale();
  // A failed refetch leaves the earlier `templates` in place, so the retry line appears only if
  // there is nothing to choose from.
  const { data: templates, error, isLoading, refetch } = useLabelTemplatesQuery();
  // A sheet with 3 columns and 8 rows gives 24, which the help text names as the highest start
  // position. Without known rows the count is undefined, and the field is hidden.
  const cells = cellCount(template);

  return (
    <SectionCard title={t('labels.layout')}>
      {isLoading && <SkeletonRows count={1} withIcon={false} />}
      {error && !templates && <RetryLine message={labelErrorMessage(error, locale)} onRetry={refetch} />}
      {templates && (
        <CrudSelectField
          label={t('labels.template')}
          options={templates.map(({ id, name }) => ({ value: id, label: name || id }))}
          value={template?.id}
          onChange={(templateId) => onChange({ templateId })}
        />
      )}
      {isSheet(template) && !!cells && (
        <NumberField
          label={t('labels.startPosition')}
          helperText={t('labels.startPositionHelp', { max: cells })}
          value={options.start}
          onChange={(start) => onChange({ start })}
        />
      )}
      <SwitchRow title={t('labels.showPrice')} value={options.showPrice} onChange={(showPrice) => onChange({ showPrice })} />
      <SwitchRow title={t('labels.showShop')} value={options.showShop} onChange={(showShop) => onChange({ showShop })} />
      <CrudField label={t('labels.onMissing')}>
        <ChipTabs
          options={MISSING_POLICIES.map((key) => ({ key, label: t(`labels.missing.${key}`) }))}
          value={options.onMissing}
          onChange={(onMissing) => onChange({ onMissing })}
        />
      </CrudField>
      <CrudField label={t('labels.onInvalid')}>
        <ChipTabs
          options={INVALID_POLICIES.map((key) => ({ key, label: t(`labels.invalid.${key}`) }))}
          value={options.onInvalid}
          onChange={(onInvalid) => onChange({ onInvalid })}
        />
      </CrudField>
    </SectionCard>
  );
}
