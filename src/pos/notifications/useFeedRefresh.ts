import { useEffect } from 'react';
import { AppState } from 'react-native';
import { orderEventsOf, useLiveEvents } from '@/pos/data/useLiveEvents';
import { refreshNotifications, refreshNotificationsSoon } from './feed';
import { useFeedSession } from './useNotices';

const REFRESH_INTERVAL_MS = 120_000;

/** Re-reads the notifications regularly while the till is open, so that the number on the bell is right. */
export function useFeedRefresh() {
  const { token, shopId } = useFeedSession();

  useEffect(() => {
    if (!token) return;
    const refresh = (options?: { force: boolean }) => void refreshNotifications({ token, shopId, ...options });
    refresh();
    const timer = setInterval(() => AppState.currentState === 'active' && refresh({ force: true }), REFRESH_INTERVAL_MS);
    const appStateListener = AppState.addEventListener('change', (state) => state === 'active' && refresh());
    return () => {
      clearInterval(timer);
      appStateListener.remove();
    };
  }, [token, shopId]);

  const events = token ? orderEventsOf(shopId) : [];
  useLiveEvents(events, () => refreshNotificationsSoon({ token, shopId }));
}
