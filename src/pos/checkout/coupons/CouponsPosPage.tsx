import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { SectionTitle } from '@/kit/Rows';
import { AppHeader, Screen } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import type { CouponRecord } from '@/pos/data/couponRecord';
import { useTablet } from '@/pos/kit/useTablet';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ListRowsSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { ThemedShimmer } from '@/pos/styles/placeholders/Shimmer';
import { Failure } from '../Section';
import { ClaimableTicket, ClaimSheet, COUPON_TABS, HeldTicket } from './CouponChoices';
import { useCoupons } from './useCoupons';

type Tab = (typeof COUPON_TABS)[number]['key'];

export function CouponsPosPage() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RootStackParams, 'CouponsPosPage'>>();
  const { isFromCheckout = false, selectedCustomer, totalCart = 0 } = params ?? {};
  const { color } = useUi();
  const wide = useTablet();
  const coupons = useCoupons(selectedCustomer?.id ?? 0);
  const { mine, available, claiming } = coupons;
  const [tab, setTab] = useState<Tab>('mine');
  const [couponToClaim, setCouponToClaim] = useState<CouponRecord | null>(null);
  const loading = mine.loading || available.loading;

  const tickets: Record<Tab, ReactNode> = {
    mine: mine.rows.map((row) => <HeldTicket key={row.id} row={row} totalCart={isFromCheckout ? totalCart : undefined} />),
    available: available.rows.map((coupon) => <ClaimableTicket key={coupon.id} coupon={coupon} onClaim={setCouponToClaim} />),
  };
  function renderList(key: Tab) {
    const { rows, loading, failed, load } = coupons[key];
    if (rows.length > 0) return tickets[key];
    if (loading) return <ListRowsSkeleton count={5} />;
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
              {COUPON_TABS.map(({ key, label }) => (
                <View key={key} style={styles.side}>
                  <SectionTitle title={label} style={styles.title} />
                  {renderList(key)}
                </View>
              ))}
            </View>
          ) : (
            <>
              <Segmented options={COUPON_TABS} value={tab} onChange={setTab} style={styles.tabs} />
              {renderList(tab)}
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
      <ClaimSheet coupon={couponToClaim} onClose={() => setCouponToClaim(null)} onClaim={coupons.claim} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  waiting: { gap: 10 },
  sides: { flexDirection: 'row', gap: 16 },
  side: { flex: 1 },
  title: { marginTop: 4 },
  tabs: { marginTop: 4, marginBottom: 12 },
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 10 },
});
