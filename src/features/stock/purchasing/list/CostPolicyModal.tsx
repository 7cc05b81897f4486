import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/stock/purchasing';
import { usePoSettingsQuery, useUpdatePoSettingsMutation } from '../api';
import { inWords } from '../errors';
import { COST_POLICIES, type CostPolicy } from '../records';

export const NO_POLICY_PICKED: { picked?: CostPolicy } = {};

/** Sets how goods receipts change the cost of products. A single receipt can use another policy. */
export function CostPolicyModal({ form }: { form: CrudForm<typeof NO_POLICY_PICKED> }) {
  const t = useT();
  const locale = useLocale();
  const { color, radius } = useUi();
  const settings = usePoSettingsQuery(form.modal.open);
  const saveSettings = useUpdatePoSettingsMutation();
  const { picked } = form.values;
  const saved = settings.data?.cost_policy ?? 'AVERAGE';

  function confirm() {
    // If the settings failed to load, the preselected policy is only a guess, so save the choice even if it looks unchanged.
    if (!picked || (picked === saved && settings.data)) return form.close();
    return form.save(() => saveSettings(picked).catch(inWords(locale)), { successMessage: t('po.costPolicySaved') });
  }

  return (
    <CrudModal {...form.modal} title={t('po.costPolicy')} description={t('po.costPolicyDescription')} onConfirm={confirm}>
      {settings.isLoading ? (
        <SkeletonRows count={3} withIcon={false} />
      ) : (
        <View role="radiogroup" aria-label={t('po.costPolicy')} style={styles.policies}>
          {COST_POLICIES.map((policy) => {
            const chosen = policy === (picked ?? saved);
            const look = { borderColor: chosen ? color.accent : color.line, borderRadius: radius.inner };
            return (
              <Tap
                key={policy}
                accessibilityRole="radio"
                aria-checked={chosen}
                onPress={() => form.set({ picked: policy })}
                style={[styles.policy, look, chosen && { backgroundColor: color.primarySofter }]}
              >
                <Icon name={chosen ? 'check-circle' : 'circle'} size={20} color={chosen ? color.accent : color.muted} />
                <View style={styles.words}>
                  <Txt v="bodyBold">{t(`po.policy.${policy}`)}</Txt>
                  <Txt v="small">{t(`po.policy.${policy}.hint`)}</Txt>
                </View>
              </Tap>
            );
          })}
        </View>
      )}
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  policies: { gap: 8 },
  policy: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderWidth: 1 },
  words: { flex: 1, gap: 2 },
});
