import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/notifications/notificationSettings';
import type { NotificationChannel, NotificationEventSetting } from './settingsApi';

export const channelLabel = (channel: NotificationChannel, locale: AppLocale): string =>
  t(locale, `notificationSettings.channel.${channel}`);

/** Turns "LOW_STOCK_ALERT" into "Low Stock Alert". */
const toTitleCase = (code: string): string =>
  code
    .toLowerCase()
    .replaceAll('_', ' ')
    .replace(/\b\w/g, (letter) => letter.toUpperCase());

export const eventLabel = ({ event, label }: NotificationEventSetting, locale: AppLocale): string =>
  t(locale, `notificationSettings.event.${event}`) || label || toTitleCase(event);
