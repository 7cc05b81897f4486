import { referenceText, targetOf } from './notificationKinds';

const to = (pathname: string, params = {}) => ({ pathname, params });
const order = (id: number) => to('/sales', { id: String(id) });
const NO_SALE = ['notifications.noSale'];

test.each([
  [{ type: 'low-stock', reference_id: 5 }, '/stock-alerts', ['notifications.openStockAlerts']],
  [{ type: 'REVIEW-PENDING' }, to('/product-reviews', { tab: 'pending' }), NO_SALE],
  [{ type: 'REVIEW-REPORTED', reference_id: 4 }, to('/product-reviews', { tab: 'reported', review_id: '4' }), NO_SALE],
  [{ type: 'SHOP-REPORT', reference_id: 12 }, to('/shop-reports', { id: '12' }), NO_SALE],
  [{ type: 'SHOP-REPORT' }, to('/shop-reports'), NO_SALE],
  [{ type: 'BOOKING-COMPLETED', reference_id: 55 }, order(55), ['notifications.saleRef', { id: 55 }]],
  [{ type: 'PAYMENT-PROOF', sales: { id: 7 } }, order(7), ['notifications.checkProof', { id: 7 }]],
  [{ type: null, reference_id: 0, sales: { id: 7 } }, undefined, NO_SALE],
])('the notification %j opens the right page', (notification, target, text) => {
  expect(targetOf({ id: 1, ...notification })).toEqual(target);
  expect(referenceText({ id: 1, ...notification })).toEqual(text);
});
