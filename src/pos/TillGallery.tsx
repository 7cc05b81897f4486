/*
 * Shows the till's components in one theme on a single scrolling page, with sample data and
 * actions that do nothing. The route's parameters are the source of the theme: an effect copies
 * them to the active theme, and the page below reads only that active theme. Choosing a theme chip
 * changes the route's parameter, which runs the effect again. When the theme's id changes, the
 * whole page is mounted anew, so no part keeps values from the previous theme.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { ChipRow } from '@/kit/Chip';
import { Field, Input, SearchField } from '@/kit/Input';
import { Icon } from '@/kit/icons/KitIcon';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Divider, KeyValue, RowsSkeleton, SectionTitle } from '@/kit/Rows';
import { AppHeader } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { money } from '@/lib/numbers/money';
import { POS_THEME_IDS } from '@/lib/shop/themeIds';
import { setActiveTheme, themedSheet, useThemeLook } from '@/pos/theme/active';
import { applyThemeFonts } from '@/pos/theme/fonts';
import { BW, C, F, R, S } from '@/pos/theme/mapping';
import { getPosTheme } from '@/pos/theme/themes';
import { Text } from '@/pos/ui/native';
import { BentoHome } from './home/BentoHome';
import { PosKit } from './kit/PosKit';
import { Shimmer } from './kit/Shimmer';
import { useTablet } from './kit/useTablet';
import { OpsGallery } from './OpsGallery';
import { TileGallery } from './TileGallery';

const ROW = { flexDirection: 'row', gap: 10 } as const;
/**
 * Sample figures for the home page. The index becomes the hour, so `[2, 5, 3, 8]` means 2 orders
 * in hour 0 and 8 orders in hour 3.
 */
const OVERVIEW = {
  kpis: { today_revenue: 2_450_000, today_orders: 18, low_stock_products: 4 },
  charts: { sales_by_hour_today: [2, 5, 3, 8].map((total_orders, hour) => ({ hour, total_orders })) },
};
const nothing = () => {};
/**
 * `BentoHome` gets a full set of actions, so its buttons can be pressed here without leaving the
 * page.
 */
const IDLE = { newSale: nothing, go: nothing, scan: nothing, savedOrders: nothing };
const WRAP = { ...ROW, flexWrap: 'wrap', alignItems: 'center' } as const;

/** Shows developers the components of the till in one theme. Example: /gallery/till?theme=neo&color=%23DC2626 */
export default function TillGallery() {
  // Both parameters are optional. In an address, the `#` of the colour must be written as `%23`,
  // because a bare `#` would end the query.
  const { theme, color } = useLocalSearchParams<{ theme?: string; color?: string }>();
  const router = useRouter();
  // Reads the id of the active theme and not the route's parameter. The two differ for a moment
  // after a change, until the effect has run.
  const active = useThemeLook((look) => look.theme.id);
  // Runs after the first render and whenever a parameter changes, so the first render still uses
  // the theme that was active before. The fallback colour applies only if `color` is missing. The
  // fonts are taken from the same theme object, so both always belong together.
  useEffect(() => {
    const newTheme = getPosTheme(theme);
    setActiveTheme(newTheme, color ?? '#4945FF');
    applyThemeFonts(newTheme.fontSet);
  }, [theme, color]);
  // The key remounts `Page` when the theme's id changes. This also resets the state inside it,
  // such as the search text and the chosen chips. A change of colour alone keeps the id, so it
  // does not remount the page.
  return (
    <PosKit>
      <Page key={active} onTheme={(id) => router.setParams({ theme: id })} />
    </PosKit>
  );
}

/**
 * The chips at the end show the active id as chosen and report a tap through `onTheme`. A tap does
 * not change the theme directly: it goes through the route, so the address keeps naming the theme
 * on screen.
 */
function Page({ onTheme }: { onTheme: (id: string) => void }) {
  const { color, space } = useUi();
  const id = useThemeLook((look) => look.theme.id);
  // On a tablet, two columns share the width. Otherwise they stack, and the top margin of the
  // second column replaces the gap that the row would give. `BentoHome` gets `wide={false}` in
  // both cases, since it stands in a column.
  const wide = useTablet();
  return (
    <ScrollView style={{ backgroundColor: color.page }} contentContainerStyle={{ padding: space.page, gap: 12 }}>
      <AppHeader
        title="Kopi Senja"
        subtitle={`${id} · Serving: Sari`}
        avatarText="KS"
        right={<IconButton icon="bell" label="Alerts" badge={7} />}
        style={{ paddingHorizontal: 0, paddingVertical: 0 }}
      />
      <View style={wide && { flexDirection: 'row', gap: 16 }}>
        <View style={{ flex: wide ? 1 : undefined, gap: 12 }}>
          <BentoHome overview={OVERVIEW} currency="Rp" isFnb wide={false} actions={IDLE} footer={null} />
          <Orders />
        </View>
        <View style={{ flex: wide ? 1 : undefined, gap: 12, marginTop: wide ? 0 : 12 }}>
          <Controls />
          <OlderScreen />
        </View>
      </View>
      <TileGallery />
      <OpsGallery />
      <ChipRow items={POS_THEME_IDS.map((key) => ({ key, label: key }))} value={id} onChange={onTheme} />
    </ScrollView>
  );
}

/**
 * Shows a sample order list. The chips only remember which one is chosen; the rows below stay the
 * same. The amounts add up as on a real bill: 118000 less 8000 gives 110000.
 */
function Orders() {
  const [state, setState] = useState('all');
  const { color } = useUi();
  return (
    <>
      <SectionTitle title="Orders" action="See all" style={{ marginTop: 4, marginBottom: 0 }} />
      <ChipRow
        items={[
          { key: 'all', label: 'All', count: 12 },
          { key: 'new', label: 'New', count: 3, icon: 'clock' },
          { key: 'paid', label: 'Paid' },
        ]}
        value={state}
        onChange={setState}
        style={{ marginHorizontal: -16 }}
      />
      <ListRow
        icon="file-text"
        title="#A-1042"
        subtitle="Table 4 · 3 items"
        onPress={() => {}}
        right={<StatusPill tone="success" label="Paid" />}
      />
      <ListRow
        icon="file-text"
        tone={3}
        title="#A-1041"
        subtitle="Takeaway"
        right={<StatusPill tone="warning" label="Waiting" />}
      />
      <View style={WRAP}>
        {(['neutral', 'primary', 'danger', 'info', 'ink'] as const).map((tone) => (
          <StatusPill key={tone} tone={tone} label={tone} />
        ))}
        <Avatar text="AB" size={32} color={color.highlight} />
      </View>
      <Card>
        <KeyValue label="Subtotal" value={money('Rp', 118000)} />
        <KeyValue label="Discount" value={money('-Rp', 8000)} valueColor={color.danger} />
        <Divider dashed />
        <KeyValue strong label="Total" value={money('Rp', 110000)} />
      </Card>
    </>
  );
}

/**
 * Shows the inputs and buttons in their different states, such as a field with a hint, a field
 * with an error and a disabled button.
 */
function Controls() {
  const { color } = useUi();
  // Starts with a text, so that the filled state of the search field is visible at once.
  const [search, setSearch] = useState('kopi');
  // Must be one of the keys of the options below, or no option would match at the start.
  const [type, setType] = useState('dine');
  return (
    <>
      <SearchField value={search} onChangeText={setSearch} onScan={() => {}} />
      <Segmented
        options={[
          { key: 'dine', label: 'Dine in', icon: 'coffee' },
          { key: 'away', label: 'Takeaway' },
        ]}
        value={type}
        onChange={setType}
      />
      <Field label="Note" hint="Shown in the kitchen">
        <Input multiline placeholder="No sugar" />
      </Field>
      <Field label="Name" error="Name is required">
        <Input defaultValue="Sari" left={<Icon icon="user" size={16} color={color.muted} />} />
      </Field>
      <View style={WRAP}>
        {(['primary', 'ink', 'soft', 'surface', 'danger', 'ghost', 'success'] as const).map((variant) => (
          <Button key={variant} variant={variant} label={variant} size="sm" />
        ))}
      </View>
      <View style={WRAP}>
        <Button label="Save" icon="check" />
        <Button label="Save" disabled />
        {(['surface', 'ink', 'soft'] as const).map((variant) => (
          <IconButton key={variant} variant={variant} icon="printer" label="Print" />
        ))}
      </View>
      <Button label="Pay Rp110.000" size="lg" iconRight="arrow-right" block />
      <Shimmer>
        <RowsSkeleton rows={1} />
      </Shimmer>
    </>
  );
}

/** Some components have fixed colours and sizes like these. `C`, `R`, `F`, `BW` and `S` convert them to the theme. */
const olderStyles = themedSheet(() => ({
  box: {
    padding: 14,
    gap: 4,
    backgroundColor: C('#FFFFFF'),
    borderRadius: R(10, 'card'),
    borderWidth: BW(1),
    borderColor: C('#E5E7EB', 'bd'),
    elevation: S(2, 'elevation'),
  },
  title: { fontFamily: 'Lato-Bold', fontSize: F(16) },
  note: { fontFamily: 'Lato-Regular', fontSize: F(13), color: C('#6B7280', 'fg') },
  badge: { fontFamily: 'Lato-Medium', fontSize: F(12), color: C('#166534', 'fg'), backgroundColor: C('#DCFCE7'), padding: 6 },
}));

/**
 * Uses no theme hook itself. It takes on a new theme because `TillGallery` remounts the page
 * around it.
 */
const OlderScreen = () => (
  <View style={olderStyles.box}>
    <Text style={olderStyles.title}>An older screen</Text>
    <Text style={olderStyles.note}>Written in classic colours, shown in the theme.</Text>
    <Text style={olderStyles.badge}>Ready to collect</Text>
  </View>
);
