/*
 * Lets the owner require the second factor for the shop and choose how many days users have to set
 * it up. A change is sent at once, without a save button, and the card keeps showing `policy` from
 * its parent until new data arrives. The only local state counts the saves in progress.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { CrudField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/settings/security';
import { type PolicyChange, type SecurityOverview, useSaveShopSecurityMutation } from './api';
import { errorText } from './errorText';

const GRACE_DAYS = [0, 7, 14, 30];

/** Shows only what the back end has stored. A change appears after it is saved. */
export function ShopPolicyCard({ policy }: { policy: SecurityOverview['shop'] }) {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const savePolicy = useSaveShopSecurityMutation();
  // A count and not a flag, because the day chips stay active during a save and two saves can
  // overlap. It then goes 2, 1, 0, and the switch is enabled again only after the last one.
  const [savingCount, setSavingCount] = useState(0);

  // Sends just the changed field. The error is caught here, so the count goes down after a failure
  // as well.
  async function updateShop(change: PolicyChange) {
    setSavingCount((count) => count + 1);
    try {
      await savePolicy(change);
      toast.success(t('security.shop.saved'));
    } catch (error) {
      toast.error(errorText(error, locale));
    }
    setSavingCount((count) => count - 1);
  }

  // The chips have numeric keys, so `Number` makes a stored "7" match the key 7. They appear only
  // while the requirement is on.
  return (
    <SectionCard title={t('security.shop.title')} subtitle={t('security.shop.subtitle')}>
      <SwitchRow
        title={t('security.shop.require')}
        value={!!policy?.require_two_factor}
        disabled={savingCount > 0}
        onChange={(require_two_factor) => updateShop({ require_two_factor })}
      />
      {!!policy?.require_two_factor && (
        <CrudField label={t('security.shop.grace')}>
          <ChipTabs
            value={Number(policy.grace_days)}
            options={GRACE_DAYS.map((days) => ({ key: days, label: t('security.shop.days', { days }) }))}
            onChange={(grace_days) => updateShop({ grace_days })}
          />
        </CrudField>
      )}
    </SectionCard>
  );
}
