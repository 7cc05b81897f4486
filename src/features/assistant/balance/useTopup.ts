import { useRef, useState } from 'react';
import { openPaymentPage } from '@/platform/apps/paymentPage';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { pollTopupPaid, useRefreshAiWallet, useTopupMutation } from './api';

export type TopupFeedback = { tone: 'info' | 'success' | 'error'; message: string };
const info = (message: string): TopupFeedback => ({ tone: 'info', message });

/** Tops up the balance: creates an order, opens the payment page, and then checks for some time whether the order is paid. */
export function useTopup() {
  const createTopup = useTopupMutation();
  const refreshWallet = useRefreshAiWallet();
  const [feedback, setFeedback] = useState<TopupFeedback | null>(null);
  const [checking, setChecking] = useState(false);
  const [inProgress, setInProgress] = useState<number>();
  const running = useRef(false);

  async function purchase(amount: number): Promise<TopupFeedback> {
    const { payment_url, order } = await createTopup(amount);
    if (!payment_url) return info('Top up order created. Your saldo is added once payment is confirmed.');
    await openPaymentPage(payment_url);
    if (!order?.id) return info('Complete the payment, then pull to refresh.');
    setChecking(true);
    setFeedback(info('Checking payment status…'));
    const paid = await pollTopupPaid(order.id).finally(() => setChecking(false));
    if (!paid) return info('Payment not confirmed yet. It may take a moment; pull to refresh shortly.');
    await refreshWallet();
    return { tone: 'success', message: 'Top up confirmed — your saldo has been added.' };
  }

  async function buy(amount: number) {
    if (running.current) return;
    running.current = true;
    setFeedback(null);
    setInProgress(amount);
    try {
      setFeedback(await purchase(amount));
    } catch (error) {
      setFeedback({ tone: 'error', message: failureText(error, 'Top up failed') });
    }
    setInProgress(undefined);
    running.current = false;
  }

  return { feedback, clearFeedback: () => setFeedback(null), checking, inProgress, buy };
}
