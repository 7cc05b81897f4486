/*
 * Holds the state of the password form and sends it. The names start from the given ones or from
 * the last successful sign-in in storage. A successful response passes its session to
 * `completePasswordLogin`; a failed one sets an error, and the typed details stay so that the user
 * can correct them.
 */
import { useEffect, useRef, useState } from 'react';
import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/responseBody';
import { readValue, writeValue } from '@/platform/storage/keyValue';
import { say } from '@/pos/language/current';
import { failureTitle, type StaffNames, staffLogin } from './authResponse';
import { completePasswordLogin } from './completeLogin';

/** The storage key for the shop and user name of the last sign-in. The password is not stored. */
const LAST_LOGIN_KEY = 'pos-last-login';

export function usePasswordSignIn(initialNames: Partial<StaffNames> = {}) {
  const [shop, setShop] = useState(initialNames.shop_username ?? '');
  // Without a staff name, the shop name is the starting value.
  const [staff, setStaff] = useState(initialNames.staff_username || initialNames.shop_username || '');
  const [password, setPassword] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<{ title: string; message: string }>();
  // A ref changes at once, while `busy` changes only with the next render, so a quick second press
  // cannot send twice.
  const isSending = useRef(false);

  useEffect(() => {
    if (initialNames.shop_username) return;
    const prefill = (stored: string | null) => {
      const lastLogin = readJsonRecord<StaffNames>(stored);
      // Storage may answer after the user has begun to type, so typed text is kept.
      setShop((typed) => typed || textOf(lastLogin?.shop_username));
      setStaff((typed) => typed || textOf(lastLogin?.staff_username));
    };
    readValue(LAST_LOGIN_KEY).then(prefill, () => {});
  }, [initialNames.shop_username]);

  async function signIn() {
    if (isSending.current) return;
    if (!shop || !staff || !password)
      return setError({ title: 'Missing details', message: 'Fill in the shop username, staff username and password.' });
    isSending.current = true;
    setBusy(true);
    setError(undefined);
    const names = { shop_username: shop.trim(), staff_username: staff.trim() };
    const outcome = await staffLogin(names, password, say);
    isSending.current = false;
    setBusy(false);
    if (!outcome.status || !outcome.data)
      return setError({ title: failureTitle(outcome, say, 'Sign in failed'), message: textOf(outcome.message) });
    // A failed write costs only the prefilled names next time, so the sign-in goes on.
    writeValue(LAST_LOGIN_KEY, JSON.stringify(names)).catch(() => {});
    completePasswordLogin(outcome.data);
  }

  return { shop, setShop, staff, setStaff, password, setPassword, busy, error, setError, signIn };
}
