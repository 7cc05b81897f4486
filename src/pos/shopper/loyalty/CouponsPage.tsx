import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { Segmented } from '@/kit/Segmented';
import { ClaimableTicket, ClaimSheet, COUPON_TABS, HeldTicket } from '@/pos/checkout/coupons/CouponChoices';
import type { CouponRecord, CustomerCoupon } from '@/pos/data/couponRecord';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ListRows, ShopperOnly, ShopperPage } from '../ShopperPage';
import { claimCoupon, getCouponsList, getMyCoupons } from '../shopperCalls';
import { useShopperList } from '../useShopperList';
import { useClaim } from './useClaim';

/** Shows the shopper's coupons, and coupons to claim. A checkout opens this page to let the shopper choose a coupon. */
export const CouponsPage = () => (
  <ShopperOnly withoutHeader>
    <Coupons />
  </ShopperOnly>
);

function Coupons() {
  const { isFromCheckout = false, totalCart = 0 } = useRoute<RouteProp<RootStackParams, 'CouponsPage'>>().params ?? {};
  const myCoupons = useShopperList<CustomerCoupon>(getMyCoupons);
  const availableCoupons = useShopperList<CouponRecord>(getCouponsList);
  const { claiming, claim } = useClaim(claimCoupon, myCoupons, availableCoupons);
  const [tab, setTab] = useState<(typeof COUPON_TABS)[number]['key']>('mine');
  const [chosen, setChosen] = useState<CouponRecord | null>(null);
  return (
    <ShopperPage busy={claiming || (myCoupons.loading && availableCoupons.loading)}>
      <Segmented options={COUPON_TABS} value={tab} onChange={setTab} />
      <View>
        {tab === 'mine' ? (
          <ListRows list={myCoupons}>
            {(row) => <HeldTicket key={row.id} row={row} totalCart={isFromCheckout ? totalCart : undefined} />}
          </ListRows>
        ) : (
          <ListRows list={availableCoupons}>
            {(coupon) => <ClaimableTicket key={coupon.id} coupon={coupon} onClaim={setChosen} />}
          </ListRows>
        )}
      </View>
      <ClaimSheet coupon={chosen} onClose={() => setChosen(null)} onClaim={({ id = 0 }) => claim(id)} />
    </ShopperPage>
  );
}
