import type { WellTone } from '@/kit/tones';
import { orderIdOf } from '@/lib/shop/notifications';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { AppLocale } from '@/lib/texts';
import { addDays, clockIn, dayOf, formatClock, readInstant, shopToday } from '@/lib/time/dates';
import { translateText } from '@/pos/phrases/translate';
import type { PosNotification } from './notificationList';

/** What the till shows of a notification, and the order that a tap opens. */
export type Notice = {
  icon: string;
  tone: WellTone;
  title: string;
  text: string;
  order?: { sales_id?: number; sales_no?: string };
};

const NEW_ORDER = { icon: 'shopping-bag', tone: 'primary' } as const;
const LOW_STOCK = { icon: 'alert-triangle', tone: 'warning' } as const;
const LOOK_BY_TYPE: Record<string, Pick<Notice, 'icon' | 'tone'>> = {
  'ORDER-NEW': NEW_ORDER,
  'PAYMENT-PROOF': { icon: 'credit-card', tone: 2 },
  'LOW-STOCK': LOW_STOCK,
  'LOW-STOCK-DIGEST': LOW_STOCK,
};
const DEFAULT_LOOK = { icon: 'bell', tone: 4 };

/** Whether the till itself has created this notification for a new order. The back end does not know this notification. */
export const isCreatedByTill = ({ type }: PosNotification): boolean => type === 'new_order';

function tillNotice({ title, message, sales_id, sales_no }: PosNotification, language?: AppLocale): Notice {
  const createdText = translateText(sales_no ? 'Order {label} created' : 'New order created', language);
  return {
    ...NEW_ORDER,
    title: title || 'New Order',
    text: message || formatTemplate(createdText, { label: sales_no ?? '' }),
    order: { ...(sales_id && { sales_id: Number(sales_id) }), ...(sales_no && { sales_no: String(sales_no) }) },
  };
}

export function noticeOf(row: PosNotification, language?: AppLocale): Notice {
  if (isCreatedByTill(row)) return tillNotice(row, language);
  const sales_id = orderIdOf(row);
  return {
    ...(LOOK_BY_TYPE[row.type?.toUpperCase() ?? ''] ?? DEFAULT_LOOK),
    title: row.notification_object?.title || row.title || 'Notification',
    text: row.notification_object?.description || row.description || '-',
    order: sales_id ? { sales_id } : undefined,
  };
}

/** Returns a time such as "10:05" for today, "Yesterday 23:50", or "5 Jan, 10:05" for an earlier day. */
export function noticeTime(createdAt: string | undefined, now: number, language: AppLocale = 'en'): string {
  const instant = readInstant(createdAt);
  if (instant === undefined) return createdAt || '-';
  const clock = clockIn(undefined, instant)!;
  const today = shopToday(undefined, now);
  const time = formatClock(clock, 'HH:mm', language);
  if (dayOf(clock) === today) return time;
  if (dayOf(clock) === addDays(today, -1)) return `${translateText('Yesterday', language)} ${time}`;
  return formatClock(clock, 'D MMM, HH:mm', language);
}
