/*
 * Shows the storefront and till themes side by side, drawn for one or three sample shops. The
 * query parameters set the starting state, and the row of view names at the top then switches
 * between mockups and theme pickers. Shops become contexts, the contexts are combined with the
 * presets, and a filter picks the mockups to draw. The two picker views use the first shop
 * directly and show no mockups.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { PosMockup } from './mock/PosMockup';
import { StorefrontMockup } from './mock/StorefrontMockup';
import { buildMockContext, type PreviewShop } from './pickers/mockContext';
import { PosThemePicker } from './pickers/PosThemePicker';
import { StorefrontThemePicker } from './pickers/StorefrontThemePicker';
import { POS_THEMES } from './theme/posPresets';
import { STOREFRONT_THEMES } from './theme/storefrontPresets';

/**
 * 'storefront' and 'till' must equal the `kind` of a preview, because the filter compares the two.
 * The picker names match no kind, so they leave the list of mockups empty.
 */
const VIEWS = ['all', 'storefront', 'till', 'storefront picker', 'till picker'];

/** Difficult cases for a theme: a dark, a light and a very pale colour, a long name, and another currency. */
const SHOPS = [
  { mainColor: '#1E3A8A', shopName: 'Toko Melati', currency: 'Rp' },
  { mainColor: '#F59E0B', shopName: 'Warung Kopi dan Roti Bakar Kenanga Sejahtera', currency: 'Rp' },
  { mainColor: '#FEF9C3', shopName: 'Sunny', currency: '$' },
];

/** For example /gallery/themes?show=till&only=neo,pro&colour=DC2626&width=120&zoom=2 */
type Params = Partial<Record<'show' | 'only' | 'colour' | 'width' | 'zoom', string>>;

export default function ThemeGallery() {
  const { color } = useUi();
  const locale = useLocale();
  // `initialView` only seeds the state below. After the first render, taps change the view and the
  // address stays as it is.
  const { show: initialView = 'all', only, colour, width = '150', zoom = '1' } = useLocalSearchParams<Params>();
  const [show, setShow] = useState(initialView);
  // Both pickers share this id, so a choice made in one is passed to the other after a switch of
  // view.
  const [themeId, setThemeId] = useState('classic');

  // With `colour`, a single shop remains: the name and currency of the first sample with the given
  // main colour.
  const shops: PreviewShop[] = (colour ? [{ ...SHOPS[0], mainColor: colour }] : SHOPS).map((shop) => ({ ...shop, locale }));
  const contexts = shops.map(buildMockContext);
  const previews = [
    ...Object.values(STOREFRONT_THEMES).flatMap((preset) =>
      contexts.map((context) => ({
        kind: 'storefront',
        id: preset.id,
        mockup: <StorefrontMockup preset={preset} context={context} />,
      })),
    ),
    ...Object.values(POS_THEMES).flatMap((preset) =>
      contexts.map((context) => ({ kind: 'till', id: preset.id, mockup: <PosMockup preset={preset} context={context} /> })),
    ),
  ].filter(({ kind, id }) => (show === 'all' || show === kind) && (!only || only.split(',').includes(id)));
  // With width=120 and zoom=2, the mockup is laid out 120 wide and drawn twice as large, inside a
  // box 240 wide that reserves the space.
  const [size, scale] = [Number(width), Number(zoom)];

  return (
    <ScrollView style={{ backgroundColor: color.page }} contentContainerStyle={styles.page}>
      <View style={styles.wrap}>
        {VIEWS.map((view) => (
          <Tap key={view} onPress={() => setShow(view)}>
            <Txt v="smallBold" color={view === show ? color.accent : color.muted}>
              {view}
            </Txt>
          </Tap>
        ))}
      </View>
      {show === 'storefront picker' && (
        <StorefrontThemePicker {...shops[0]} value={themeId} onChange={setThemeId} onPreview={setThemeId} previewAvailable />
      )}
      {show === 'till picker' && <PosThemePicker {...shops[0]} value={themeId} onChange={setThemeId} />}
      <View style={styles.wrap}>
        {previews.map(({ kind, id, mockup }, i) => (
          <View key={i} style={{ width: size * scale }}>
            <Txt v="small">{id}</Txt>
            <View style={{ aspectRatio: kind === 'till' ? 0.78 : 0.7 }}>
              <View style={{ width: size, transformOrigin: 'top left', transform: [{ scale }] }}>{mockup}</View>
            </View>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
