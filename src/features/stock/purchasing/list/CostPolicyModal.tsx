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
import { throwTranslated } from '../errors';
import { COST_POLICIES, type CostPolicy } from '../records';

export const NO_POLICY_PICKED: { pickedPolicy?: CostPolicy } = {};

/** Sets how goods receipts change the cost of products. A single receipt can use another policy. */
export function CostPolicyModal({ form }: { form: CrudForm<typeof NO_POLICY_PICKED> }) {
  const t = useT();
  const locale = useLocale();
  const { color, radius } = useUi();
  const settings = usePoSettingsQuery(form.modal.open);
  const saveSettings = useUpdatePoSettingsMutation();
  const { pickedPolicy } = form.values;
  const savedPolicy = settings.data?.cost_policy ?? 'AVERAGE';

  function confirm() {
    // If the settings failed to load, the preselected policy is only a guess, so save the choice even if it looks unchanged.
    if (!pickedPolicy || (pickedPolicy === savedPolicy && settings.data)) return form.close();
    return form.save(() => saveSettings(pickedPolicy).catch(throwTranslated(locale)), {
      successMessage: t('po.costPolicySaved'),
    });
  }

  return (
    <CrudModal {...form.modal} title={t('po.costPolicy')} description={t('po.costPolicyDescription')} onConfirm={confirm}>
      {settings.isLoading ? (
        <SkeletonRows count={3} withIcon={false} />
      ) : (
        <View role="radiogroup" aria-label={t('po.costPolicy')} style={styles.policies}>
          {COST_POLICIES.map((policy) => {
            const isChosen = policy === (pickedPolicy ?? savedPolicy);
            const borderStyle = { borderColor: isChosen ? color.accent : color.line, borderRadius: radius.inner };
            return (
              <Tap
                key={policy}
                accessibilityRole="radio"
                aria-checked={isChosen}
                onPress={() => form.set({ pickedPolicy: policy })}
                style={[styles.policy, borderStyle, isChosen && { backgroundColor: color.primarySofter }]}
              >
                <Icon name={isChosen ? 'check-circle' : 'circle'} size={20} color={isChosen ? color.accent : color.muted} />
                <View style={styles.texts}>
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
  texts: { flex: 1, gap: 2 },
});
