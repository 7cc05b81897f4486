import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { SectionTitle } from '@/kit/Rows';
import { AppHeader, Screen } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/fillTemplate';
import { useTablet } from '@/pos/kit/useTablet';
import { useTranslate } from '@/pos/language/useTranslate';
import type { RootStackParams } from '@/pos/root/stackRoutes';
import { ListRowsSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { ThemedShimmer } from '@/pos/styles/placeholders/Shimmer';
import { ChoiceSheet } from './ChoiceSheet';
import { CouponTicket } from './CouponTicket';
import { chooseCoupon, useChosenCoupon } from './chosenCoupon';
import { type CouponRecord, type CustomerCoupon, getRemainingUses, isCouponExhausted } from './couponRules';
import { amountOf } from './payment';
import { Failure } from './sections/Section';
import { useCoupons } from './useCoupons';

const TABS = [
  { key: 'mine', label: 'My Coupons', icon: 'tag' },
  { key: 'available', label: 'Available Coupons', icon: 'gift' },
] as const;
type Tab = (typeof TABS)[number]['key'];

/** One customer's coupons: to claim, and to apply to the order. */
export function CouponsPosPage() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RootStackParams, 'CouponsPosPage'>>();
  const { isFromCheckout = false, selectedCustomer, totalCart = 0 } = params ?? {};
  const { color } = useUi();
  const wide = useTablet();
  const chosen = useChosenCoupon();
  const coupons = useCoupons(selectedCustomer?.id ?? 0);
  const { mine, available, claiming } = coupons;
  const [tab, setTab] = useState<Tab>('mine');
  const [asked, setAsked] = useState<CouponRecord | null>(null);
  const loading = mine.loading || available.loading;

  function apply(row: CustomerCoupon) {
    chooseCoupon(row);
    if (navigation.isFocused()) navigation.goBack();
  }

  function heldTicket(row: CustomerCoupon) {
    const usable = isFromCheckout && !isCouponExhausted(row) && totalCart >= amountOf(row.coupons?.minimum_transaction);
    return (
      <CouponTicket
        key={row.id}
        coupon={row.coupons ?? {}}
        selected={row.id === chosen?.id}
        dimmed={isFromCheckout && !usable}
        onPress={usable ? () => apply(row) : undefined}
        stub={
          <>
            <Txt v="bodyBold">{`${row.total_count ?? 1} x`}</Txt>
            <UsesLeft row={row} />
          </>
        }
      />
    );
  }

  function availableTicket(coupon: CouponRecord) {
    const claimable = !coupon.is_claimed && !isCouponExhausted(coupon);
    return (
      <CouponTicket
        key={coupon.id}
        coupon={coupon}
        onPress={claimable ? () => setAsked(coupon) : undefined}
        stub={
          <>
            <UsesLeft row={coupon} />
            <StatusPill
              tone={claimable ? 'ink' : 'neutral'}
              label={coupon.is_claimed ? 'Claimed' : 'Claim'}
              style={styles.pill}
            />
          </>
        }
      />
    );
  }

  const tickets: Record<Tab, ReactNode> = { mine: mine.rows.map(heldTicket), available: available.rows.map(availableTicket) };
  function list(key: Tab) {
    const { rows, failed, load } = coupons[key];
    if (rows.length > 0) return tickets[key];
    if (failed) return <Failure message="The coupons could not be loaded." onRetry={load} />;
    if (key === 'available') return <EmptyState icon="tag" title="No coupons available" />;
    return <EmptyState icon="tag" title="No coupons yet" subtitle="Claim one from the available coupons." />;
  }

  return (
    <Screen
      header={
        <AppHeader
          title="Coupons"
          subtitle={isFromCheckout ? 'Tap a coupon to apply it' : undefined}
          onBack={navigation.goBack}
        />
      }
    >
      {loading && mine.rows.length + available.rows.length === 0 ? (
        <View style={styles.waiting}>
          <ThemedShimmer h={10} />
          <ThemedShimmer h={4} />
          <ListRowsSkeleton count={5} />
        </View>
      ) : (
        <>
          {wide ? (
            <View style={styles.sides}>
              {TABS.map(({ key, label }) => (
                <View key={key} style={styles.side}>
                  <SectionTitle title={label} style={styles.title} />
                  {list(key)}
                </View>
              ))}
            </View>
          ) : (
            <>
              <Segmented options={TABS} value={tab} onChange={setTab} style={styles.tabs} />
              {list(tab)}
            </>
          )}
          {(loading || claiming) && (
            <View style={styles.strip}>
              <ActivityIndicator size="small" color={color.accent} />
              <Txt v="small">{claiming ? 'Claiming coupon...' : 'Refreshing coupons...'}</Txt>
            </View>
          )}
        </>
      )}
      <ChoiceSheet
        visible={!!asked}
        title="Claim Coupon"
        maxWidth={420}
        label="Proceed"
        onClose={() => setAsked(null)}
        onConfirm={() => asked && coupons.claim(asked)}
      >
        <Txt>
          Do you want to claim coupon
          <Txt v="bodyBold">{` '${asked?.coupon_name ?? ''}'`}</Txt>?
        </Txt>
      </ChoiceSheet>
    </Screen>
  );
}

function UsesLeft({ row }: { row: CouponRecord | CustomerCoupon }) {
  const { color } = useUi();
  const t = useTranslate();
  const count = getRemainingUses(row);
  if (count === null) return null;
  return (
    <Txt v="tiny" color={count === 0 ? color.danger : undefined}>
      {formatTemplate(t('{count} left'), { count })}
    </Txt>
  );
}

const styles = StyleSheet.create({
  waiting: { gap: 10 },
  sides: { flexDirection: 'row', gap: 16 },
  side: { flex: 1 },
  title: { marginTop: 4 },
  tabs: { marginTop: 4, marginBottom: 12 },
  pill: { alignSelf: 'center' },
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 10 },
});
