import type { TapData } from '@/platform/notificationTaps';

/** Returns the page that opens when the user taps a notification. */
export function pageOfTap({ type, report_id, sales_id, salesId }: TapData) {
  if (type === 'shop_report' && report_id) return { pathname: '/shop-reports', params: { id: String(report_id) } } as const;
  const order = sales_id || salesId;
  return order ? ({ pathname: '/sales', params: { id: String(order) } } as const) : undefined;
}
