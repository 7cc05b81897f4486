import type { TapData } from '@/platform/notificationTaps';

/** Returns the page that opens when the user taps a notification. */
export function pageOfTap({ type, report_id, sales_id, salesId }: TapData) {
  if (type === 'shop_report' && report_id) return { pathname: '/shop-reports', params: { id: String(report_id) } } as const;
  const orderId = sales_id || salesId;
  return orderId ? ({ pathname: '/sales', params: { id: String(orderId) } } as const) : undefined;
}
