import { PAYMENT_RETURN_PATH } from '@/platform/apps/paymentPage';

/** Pages that someone may return to whose app was closed while they paid. */
const TARGETS = ['ai-balance'];

/** Which page a link from outside opens; none for a return that the payment page over the running app takes itself. */
export function redirectSystemPath({ path, initial }: { path: string; initial: boolean }): string | null {
  if (!path.includes(PAYMENT_RETURN_PATH)) return path;
  if (!initial) return null;
  const target = /[?&]to=([\w-]*)/.exec(path)?.[1] ?? '';
  return TARGETS.includes(target) ? `/${target}` : '/';
}
