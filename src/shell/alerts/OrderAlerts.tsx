import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { readAgain } from '@/core/api/readAgain';
import { useLocaleStore } from '@/core/i18n/localeStore';
import type { Pair } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { showNotification } from '@/platform/notifications';
import { buzzTwice } from '@/platform/vibrate';
import { isOwnSale } from '@/pos/host/ownSales';
import { useToast } from '@/ui/toast/ToastProvider';
import { ORDERS_CHANNEL, registerForPush } from './pushRegistration';
import { listenToShop, type OrderEvent } from './shopEvents';

const NEW_ORDER = { id: 'Pesanan baru masuk', en: 'New order received' };
const NEW_PROOF = { id: 'Bukti pembayaran baru', en: 'New payment proof' };
const TAP_TO_OPEN = { id: 'Ketuk untuk membuka pesanan', en: 'Tap to open the order' };

const ORDER_QUERY_KEYS = ['sales', 'notifications', 'report-overview'];
const REPORT_QUERY_KEYS = ['shop-reports', 'notifications'];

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
    const announce = (title: Pair, { sales_id, id, sales_no }: OrderEvent) => {
      const { locale } = useLocaleStore.getState();
      if (AppState.currentState === 'active') {
        buzzTwice(200);
        toast.info(sales_no ? `${title[locale]} · #${sales_no}` : title[locale]);
        return;
      }
      const orderId = sales_id ?? id;
      showNotification(ORDERS_CHANNEL.id, {
        title: title[locale],
        body: sales_no ? `#${sales_no} · ${TAP_TO_OPEN[locale]}` : TAP_TO_OPEN[locale],
        data: { sales_id: orderId == null ? null : String(orderId) },
      });
    };
    const listeners = {
      'ORDER-NEW': async (event: OrderEvent) => {
        refresh(ORDER_QUERY_KEYS);
        if (!(await isOwnSale(event.sales_id ?? event.id))) announce(NEW_ORDER, event);
      },
      'PAYMENT-PROOF': (event: OrderEvent) => {
        refresh(ORDER_QUERY_KEYS);
        announce(NEW_PROOF, event);
      },
      'ORDER-STATUS-POS': () => refresh(ORDER_QUERY_KEYS),
      'SHOP-REPORT': () => refresh(REPORT_QUERY_KEYS),
    };
    return listenToShop(shopId, listeners, () => refresh(ORDER_QUERY_KEYS));
  }, [shopId, cache, toast]);

  return null;
}
