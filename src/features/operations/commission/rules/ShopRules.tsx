import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import '@/texts/common';
import { useSaveCommissionSettingsMutation } from '../api';
import type { CommissionSettings } from '../records';
import { type CategoryOption, RuleEditor } from './RuleEditor';
import { useRuleDraft } from './useRuleDraft';

export function ShopRules({ settings, categoryOptions }: { settings: CommissionSettings; categoryOptions: CategoryOption[] }) {
  const t = useT();
  const saveSettings = useSaveCommissionSettingsMutation();
  const [enabled, setEnabled] = useState(!!settings.enabled);
  const { editor, save, busy, error } = useRuleDraft(settings);
  return (
    <SectionCard title={t('commission.shopTitle')}>
      <SwitchRow title={t('commission.enabled')} hint={t('commission.enabledHelp')} value={enabled} onChange={setEnabled} />
      <RuleEditor {...editor} categoryOptions={categoryOptions} noneLabel={t('commission.type.NONE')} />
      <FieldError message={error} />
      <Button
        block
        label={t(busy ? 'common.saving' : 'common.save')}
        disabled={busy}
        onPress={() => save((body) => saveSettings({ enabled, ...body }))}
      />
    </SectionCard>
  );
}
