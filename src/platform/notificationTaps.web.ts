import type { TapData } from './notificationTaps';

/** The browser build shows no notifications. */
export const onNotificationTap = (_listener: (data: TapData) => void) => () => {};
