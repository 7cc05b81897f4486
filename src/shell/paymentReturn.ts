import { PAYMENT_RETURN_PATH } from '@/platform/apps/paymentPage';

/** Pages that can open after a payment if the app was closed during the payment. */
const TARGETS = ['ai-balance'];

/** Returns the page for a link from another app. */
export function redirectSystemPath({ path, initial }: { path: string; initial: boolean }): string | null {
  if (!path.includes(PAYMENT_RETURN_PATH)) return path;
  // If the app is already running, `openPaymentPage` handles the link.
  if (!initial) return null;
  const target = /[?&]to=([\w-]*)/.exec(path)?.[1] ?? '';
  return TARGETS.includes(target) ? `/${target}` : '/';
}
