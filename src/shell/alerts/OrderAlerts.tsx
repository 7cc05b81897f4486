import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { readAgain } from '@/core/api/readAgain';
import { useLocaleStore } from '@/core/i18n/localeStore';
import type { Pair } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { notifyNow } from '@/platform/notifications';
import { buzzTwice } from '@/platform/vibrate';
import { isOwnSale } from '@/pos/host/ownSales';
import { useToast } from '@/ui/toast/ToastProvider';
import { ORDERS_CHANNEL, registerForPush } from './pushRegistration';
import { listenToShop, type OrderEvent } from './shopEvents';

const NEW_ORDER = { id: 'Pesanan baru masuk', en: 'New order received' };
const NEW_PROOF = { id: 'Bukti pembayaran baru', en: 'New payment proof' };
const TAP_TO_OPEN = { id: 'Ketuk untuk membuka pesanan', en: 'Tap to open the order' };

const AFTER_AN_ORDER = ['sales', 'notifications', 'report-overview'];
const AFTER_A_REPORT = ['shop-reports', 'notifications'];

/**
 * While a user is signed in, announces new orders and payment proofs, and re-reads the lists. Also registers this phone for
 * notifications. Renders nothing.
 */
export function OrderAlerts() {
  const cache = useQueryClient();
  const toast = useToast();
  const shopId = useAuthStore(({ isAuthenticated, token, shop }) => (isAuthenticated && token ? shop?.id : undefined));

  useEffect(() => {
    if (shopId) registerForPush().catch(() => {});
  }, [shopId]);

  useEffect(() => {
    if (!shopId) return;
    const refresh = (keys: string[]) => {
      for (const key of keys) readAgain(cache, [key]);
    };
    const alert = (title: Pair, { sales_id, id, sales_no }: OrderEvent) => {
      const { locale } = useLocaleStore.getState();
      if (AppState.currentState === 'active') {
        buzzTwice(200);
        toast.info(sales_no ? `${title[locale]} · #${sales_no}` : title[locale]);
        return;
      }
      const order = sales_id ?? id;
      notifyNow(ORDERS_CHANNEL.id, {
        title: title[locale],
        body: sales_no ? `#${sales_no} · ${TAP_TO_OPEN[locale]}` : TAP_TO_OPEN[locale],
        data: { sales_id: order == null ? null : String(order) },
      });
    };
    const listeners = {
      'ORDER-NEW': async (event: OrderEvent) => {
        refresh(AFTER_AN_ORDER);
        if (!(await isOwnSale(event.sales_id ?? event.id))) alert(NEW_ORDER, event);
      },
      'PAYMENT-PROOF': (event: OrderEvent) => {
        refresh(AFTER_AN_ORDER);
        alert(NEW_PROOF, event);
      },
      'ORDER-STATUS-POS': () => refresh(AFTER_AN_ORDER),
      'SHOP-REPORT': () => refresh(AFTER_A_REPORT),
    };
    return listenToShop(shopId, listeners, () => refresh(AFTER_AN_ORDER));
  }, [shopId, cache, toast]);

  return null;
}
