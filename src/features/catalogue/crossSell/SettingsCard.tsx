/*
 * Shows the cross-sell settings as switches and a stepper, and saves each change at once. The card
 * keeps no copy of the values: a press sends the one changed field, the mutation updates the query
 * cache, and the new cache content redraws the controls. A failed save therefore needs no rollback
 * here, only a toast. All controls share one guard and are disabled while a save runs.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SkeletonForm } from '@/ui/skeleton/layouts';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/crossSell';
import { type useCrossSellSettingsQuery, useUpdateCrossSellSettingsMutation } from './api';
import type { CrossSellSettings, SettingsSwitch } from './crossSellRecords';
import { crossSellErrorMessage } from './errors';

/**
 * The first item is the field that is sent to the back end, the second is the end of the text keys
 * for the title and, with "Hint" added, the hint. The order here is the order on screen. Fields
 * other than `enabled` are indented, and dimmed while `enabled` is off, but they can still be
 * changed then.
 */
const SWITCHES: [field: SettingsSwitch, text: string][] = [
  ['enabled', 'enabled'],
  ['show_on_product', 'onProduct'],
  ['show_on_cart', 'onCart'],
  ['show_on_checkout', 'onCheckout'],
  ['use_auto', 'useAuto'],
  ['use_category_fallback', 'useCategory'],
];

/** A control changes only after the back end has saved the new value. */
export function SettingsCard({ query }: { query: ReturnType<typeof useCrossSellSettingsQuery> }) {
  const t = useT();
  const toast = useToast();
  const { tabular } = useUi();
  const locale = useLocale();
  const update = useUpdateCrossSellSettingsMutation();
  const { busy, run } = useOneAtATime();
  const settings = query.data?.data;
  // The back end can send the allowed range with the settings; 1 to 12 applies if it does not.
  // With a range of 2 to 6 and a value of 5, plus sends 6, and then 6 >= 6 disables plus while
  // minus stays usable.
  const [min, max] = query.data?.meta.max_items_range ?? [1, 12];

  // The catch ends the promise here, so callers need not wait for it or handle errors.
  const write = (change: Partial<CrossSellSettings>) =>
    run(() => update(change)).catch((error) => toast.error(crossSellErrorMessage(error, locale)));

  // The stepper converts max_items before it calculates, because a numeric string such as "5" plus
  // 1 would otherwise give "51".
  return (
    <SectionCard title={getRouteText('/cross-sell', locale)?.label ?? 'Cross-sell'} subtitle={t('crossSell.subtitle')}>
      {query.isLoading && <SkeletonForm fields={4} bare />}
      <FieldError message={query.error && crossSellErrorMessage(query.error, locale)} />
      {settings && (
        <>
          {SWITCHES.map(([field, text]) => (
            <View key={field} style={field !== 'enabled' && [styles.subSetting, !settings.enabled && styles.dimmed]}>
              <SwitchRow
                title={t(`crossSell.settings.${text}`)}
                hint={t(`crossSell.settings.${text}Hint`)}
                badge={field === 'show_on_checkout' && <StatusChip tone="info" label={t('crossSell.soon')} />}
                value={!!settings[field]}
                disabled={busy}
                onChange={(value) => write({ [field]: value })}
              />
            </View>
          ))}
          <View style={styles.line}>
            <View style={styles.texts}>
              <Txt v="bodyBold">{t('crossSell.settings.maxItems')}</Txt>
              <Txt v="small">{t('crossSell.settings.maxItemsHint', { min, max })}</Txt>
            </View>
            <StepButton
              icon="minus"
              label={t('crossSell.settings.less')}
              disabled={busy || settings.max_items <= min}
              onPress={() => write({ max_items: Number(settings.max_items) - 1 })}
            />
            <Txt v="title" style={[tabular, styles.count]}>
              {settings.max_items}
            </Txt>
            <StepButton
              icon="plus"
              label={t('crossSell.settings.more')}
              disabled={busy || settings.max_items >= max}
              onPress={() => write({ max_items: Number(settings.max_items) + 1 })}
            />
          </View>
          <Txt v="small">{t('crossSell.noDiscountNote')}</Txt>
        </>
      )}
    </SectionCard>
  );
}

/**
 * Variant and size come after the spread, so a caller cannot replace them.
 */
const StepButton = (step: ComponentProps<typeof IconButton>) => <IconButton {...step} variant="soft" size={44} />;

const styles = StyleSheet.create({
  subSetting: { paddingLeft: 12 },
  dimmed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  texts: { flex: 1, gap: 2 },
  count: { minWidth: 30, textAlign: 'center' },
});
