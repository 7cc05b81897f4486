import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { QuickTile } from '@/kit/ListRow';
import { SectionTitle } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { Row, RowList } from '@/pos/kit/RowList';
import type { TabName } from '@/pos/navigation/tabs';
import { Hero } from './Hero';
import { heroFigures, type PosOverviewReport } from './heroFigures';

type HomeActions = { newSale: () => void; go: (tab: TabName) => void; scan: () => void; savedOrders: () => void };

type Props = {
  currency?: string | null;
  timeZone?: string | null;
  language?: AppLocale;
  overview?: PosOverviewReport;
  isFnb: boolean;
  wide: boolean;
  actions: HomeActions;
  footer: ReactNode;
};

export const BentoHome = memo(function BentoHome({
  overview,
  currency,
  timeZone,
  language,
  isFnb,
  wide,
  actions,
  footer,
}: Props) {
  const figures = heroFigures(overview, Date.now(), timeZone ?? undefined);
  return (
    <View style={[styles.page, wide && styles.grows]}>
      {!!figures && <Hero figures={figures} currency={currency} language={language} wide={wide} />}
      <View style={wide ? styles.columns : styles.page}>
        <View style={[styles.bento, wide && styles.column]}>
          <NewSaleTile onPress={actions.newSale} />
          <View style={styles.tiles}>{isFnb ? <RestaurantTiles {...actions} /> : <ShopTiles {...actions} />}</View>
        </View>
        <View style={wide && styles.column}>
          <Shortcuts isFnb={isFnb} wide={wide} {...actions} />
        </View>
      </View>
      {footer}
    </View>
  );
});

function NewSaleTile({ onPress }: { onPress: () => void }) {
  const { color, radius, lift, border } = useUi();
  return (
    <Tap
      onPress={onPress}
      accessibilityLabel="New sale"
      style={[styles.newSale, { backgroundColor: color.ink, borderRadius: radius.card }, lift, border]}
    >
      <IconWell icon="plus" size={48} tone={{ bg: color.highlight, fg: color.onHighlight }} />
      <View>
        <Txt v="title" color={color.onInk}>
          New sale
        </Txt>
        <Txt v="small" color={color.inkMuted} style={styles.hint}>
          Tap to start selling
        </Txt>
      </View>
    </Tap>
  );
}

const RestaurantTiles = ({ go }: HomeActions) => (
  <>
    <QuickTile
      icon="grid"
      tone={0}
      title="Tables"
      subtitle="Dine-in seating"
      onPress={() => go('FnbTables')}
      style={styles.tile}
    />
    <QuickTile
      icon="coffee"
      tone={1}
      title="Kitchen"
      subtitle="Track the queue"
      onPress={() => go('KitchenDisplay')}
      style={styles.tile}
    />
  </>
);

const ShopTiles = ({ go, scan }: HomeActions) => (
  <>
    <QuickTile icon="maximize" tone={0} title="Scan order" subtitle="Customer QR orders" onPress={scan} style={styles.tile} />
    <QuickTile
      icon="users"
      tone={3}
      title="Customers"
      subtitle="Members & points"
      onPress={() => go('CustomersPos')}
      style={styles.tile}
    />
  </>
);

type ShortcutsProps = HomeActions & { isFnb: boolean; wide: boolean };

function Shortcuts({ isFnb, wide, go, scan, savedOrders }: ShortcutsProps) {
  return (
    <>
      <SectionTitle title="Shortcuts" style={wide ? styles.firstTitle : styles.nextTitle} />
      <RowList fills={wide}>
        <Row
          icon="file-text"
          tone={4}
          title="Order history"
          subtitle="Paid, unpaid and refunds"
          onPress={() => go('Transaction')}
        />
        <Row icon="bookmark" tone={0} title="Saved orders" subtitle="Open bills to continue" onPress={savedOrders} />
        {isFnb && <Row icon="maximize" tone={1} title="Scan order" subtitle="Customer QR orders" onPress={scan} />}
        <Row icon="package" tone={2} title="Products" subtitle="Stock and prices" onPress={() => go('Products')} />
        {isFnb && <Row icon="users" tone={3} title="Customers" subtitle="Members & points" onPress={() => go('CustomersPos')} />}
      </RowList>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12 },
  grows: { flexGrow: 1, maxHeight: 860 },
  columns: { flexGrow: 3, flexDirection: 'row', gap: 16 },
  column: { flex: 1, minWidth: 0 },
  bento: { flexDirection: 'row', gap: 10, minHeight: 230 },
  newSale: { flex: 1.15, padding: 16, justifyContent: 'space-between' },
  hint: { marginTop: 2 },
  tiles: { flex: 1, minWidth: 0, gap: 10 },
  tile: { flexGrow: 1 },
  firstTitle: { marginTop: 0 },
  nextTitle: { marginTop: 8 },
});
