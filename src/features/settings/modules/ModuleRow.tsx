/*
 * Draws one module of the shop as a list row with an icon, a name, notes and a control at its end.
 * `moduleSwitchState` turns the row, the whole list and the shop type into one state, and that
 * state together with ownership decides which notes and which control appear. The row keeps no
 * state of its own: a switch or a press on the settings button goes to the parent through a
 * callback.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { moduleSwitchState, type ShopModuleRow } from '@/core/shop/moduleRows';
import { useIsOwner } from '@/core/shop/roles';
import { useShopWords } from '@/core/shop/shopWords';
import type { GlyphName } from '@/kit/icons/Glyph';
import { BentoIconButton, BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ThemedSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/customers/checkins';
import '@/texts/settings/shopModules';
import { moduleName, moduleNames } from './moduleName';

/**
 * A key without an entry gets the 'grid' icon in the row below, so an unknown module still has a
 * picture.
 */
const MODULE_ICONS: Record<string, GlyphName> = {
  passes: 'credit-card',
  checkin: 'check-square',
  booking_resources: 'box',
  price_bands: 'clock',
  recurring_billing: 'repeat',
  booking_series: 'calendar',
  waitlist: 'list',
  tickets: 'tag',
};

type Props = {
  row: ShopModuleRow;
  rows: ShopModuleRow[];
  busy: boolean;
  onSwitch: (enabled: boolean) => void;
  onSettings: () => void;
};

export function ModuleRow({ row, rows, busy, onSwitch, onSettings }: Props) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const owner = useIsOwner();
  const shopType = useAuthStore((state) => state.shop?.shop_type);
  // The state needs `rows` as well as `row`, so pass the full list and not a filtered one.
  const state = moduleSwitchState(row, { shopType, rows });
  const name = moduleName(row.key, locale, shopWords);
  const notes = [
    t(`m1.mod.desc.${row.key}`),
    owner && state === 'needs' && t('m1.mod.needs', { name: moduleNames(row.requires, locale, shopWords) }),
  ];

  // The order of the checks matters. 'soon' and 'shop_type' come before the owner check, so in
  // those states even an owner gets no switch. Someone who is not an owner sees a chip based on
  // `row.on`, while the owner's switch shows `row.enabled`, so the two fields are not
  // interchangeable.
  function trailing() {
    if (state === 'soon') return <StatusChip label={t('m1.mod.soon')} />;
    if (state === 'shop_type') return null;
    if (!owner) return <StatusChip label={t(row.on ? 'm1.mod.on' : 'm1.mod.off')} tone={row.on ? 'success' : 'neutral'} />;
    // In the state 'needs' the switch stays visible but disabled, and the second note names the
    // required modules.
    return (
      <>
        {row.key === 'checkin' && row.enabled && (
          <BentoIconButton icon="settings" label={t('m1.ck.set.open')} onPress={onSettings} />
        )}
        <ThemedSwitch
          accessibilityLabel={name}
          value={row.enabled}
          disabled={busy || state === 'needs'}
          onValueChange={onSwitch}
        />
      </>
    );
  }

  return (
    <BentoRow
      leading={<BentoIconChip icon={MODULE_ICONS[row.key] ?? 'grid'} tone={row.on ? 'success' : 'soft'} />}
      title={name}
      wrap
      lines={[
        ...notes,
        // This long text has a line for itself. Next to the name, it would leave no room for the name.
        state === 'shop_type' && (
          <View key="type" style={{ marginTop: 4 }}>
            <StatusChip label={t('m1.mod.shopType')} />
          </View>
        ),
      ]}
      trailing={trailing()}
    />
  );
}
