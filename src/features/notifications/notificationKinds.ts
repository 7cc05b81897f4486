import type { Href } from 'expo-router';
import type { NotificationItem } from '@/core/notifications';

/** `text: 'lowStock'` stands for the text keys `notifications.type.lowStock` and `notifications.type.lowStockTitle`. */
type KindStyle = { icon: string; color: 'accent' | 'success' | 'warning' | 'danger'; text?: string };

const KIND_STYLES: Record<string, KindStyle> = {
  'LOW-STOCK': { icon: 'trending-down', color: 'warning', text: 'lowStock' },
  'LOW-STOCK-DIGEST': { icon: 'archive', color: 'warning', text: 'lowStockDigest' },
  'REVIEW-PENDING': { icon: 'message-square', color: 'warning', text: 'reviewPending' },
  'REVIEW-REPORTED': { icon: 'flag', color: 'danger', text: 'reviewReported' },
  'BOOKING-COMPLETED': { icon: 'check-circle', color: 'success', text: 'bookingCompleted' },
  'BOOKING-CANCELED': { icon: 'x-circle', color: 'warning', text: 'bookingCanceled' },
  'SHOP-REPORT': { icon: 'flag', color: 'danger', text: 'shopReport' },
  'PAYMENT-PROOF': { icon: 'file-text', color: 'success', text: 'paymentProof' },
};
const DEFAULT_STYLE: KindStyle = { icon: 'bell', color: 'accent' };

const kindOf = ({ type }: NotificationItem): string => (type ?? '').toUpperCase();

export const kindStyleOf = (notification: NotificationItem): KindStyle => KIND_STYLES[kindOf(notification)] ?? DEFAULT_STYLE;

const REVIEW_TABS: Record<string, string> = { 'REVIEW-PENDING': 'pending', 'REVIEW-REPORTED': 'reported' };

const isStockNotification = (kind: string): boolean => kind === 'LOW-STOCK' || kind === 'LOW-STOCK-DIGEST';
const isShopReport = (kind: string): boolean => kind === 'SHOP-REPORT';
const reviewTab = (kind: string): string | undefined => REVIEW_TABS[kind];

/** Returns the id of the sale, or undefined for kinds whose `reference_id` is not the id of a sale. */
export function getReferenceId(notification: NotificationItem): number | undefined {
  const kind = kindOf(notification);
  if (isStockNotification(kind) || isShopReport(kind) || reviewTab(kind)) return undefined;
  return notification.reference_id ?? notification.sales?.id;
}

export function targetOf(notification: NotificationItem): Href | undefined {
  const kind = kindOf(notification);
  if (isStockNotification(kind)) return '/stock-alerts';

  const reference = notification.reference_id ? String(notification.reference_id) : undefined;
  const tab = reviewTab(kind);
  if (tab) return { pathname: '/product-reviews', params: reference ? { tab, review_id: reference } : { tab } };
  if (isShopReport(kind)) return { pathname: '/shop-reports', params: reference ? { id: reference } : {} };

  const sale = getReferenceId(notification);
  return sale ? { pathname: '/sales', params: { id: String(sale) } } : undefined;
}

/** Returns the key and values of the text about the order or the stock alerts. Other notifications get "Shop info". */
export function referenceText(notification: NotificationItem): [key: string, values?: { id: number }] {
  const kind = kindOf(notification);
  if (isStockNotification(kind)) return ['notifications.openStockAlerts'];
  const id = getReferenceId(notification);
  if (!id) return ['notifications.noSale'];
  return [kind === 'PAYMENT-PROOF' ? 'notifications.checkProof' : 'notifications.saleRef', { id }];
}
