import { useT } from '@/core/i18n/translate';
import { FormButton } from '@/ui/crud/PageActions';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import '@/texts/common';
import { shopRulesRecord } from '../api';
import type { CommissionSettings } from '../records';
import { RuleEditor } from './RuleEditor';
import { useRulesForm } from './useRulesForm';

export function ShopRules({ settings }: { settings: CommissionSettings }) {
  const t = useT();
  const form = useRulesForm(shopRulesRecord, settings);
  return (
    <SectionCard title={t('commission.shopTitle')}>
      <SwitchRow {...form.toggle('enabled')} title={t('commission.enabled')} hint={t('commission.enabledHelp')} />
      <RuleEditor form={form} noneLabel={t('commission.type.NONE')} />
      <FieldError message={form.error} />
      <FormButton block label={t(form.busy ? 'common.saving' : 'common.save')} disabled={form.busy} onPress={form.save} />
    </SectionCard>
  );
}
