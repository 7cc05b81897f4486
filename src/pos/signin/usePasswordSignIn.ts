import { useEffect, useRef, useState } from 'react';
import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/responseBody';
import { readValue, writeValue } from '@/platform/storage/keyValue';
import { say } from '@/pos/language/current';
import { failureTitle, type StaffNames, staffLogin } from './authResponse';
import { completePasswordLogin } from './completeLogin';

/** The storage key for the shop and user name of the last sign-in. The password is not stored. */
const LAST_LOGIN_KEY = 'pos-last-login';

export function usePasswordSignIn(given: Partial<StaffNames> = {}) {
  const [shop, setShop] = useState(given.shop_username ?? '');
  const [staff, setStaff] = useState(given.staff_username || given.shop_username || '');
  const [password, setPassword] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<{ title: string; message: string }>();
  const onItsWay = useRef(false);

  useEffect(() => {
    if (given.shop_username) return;
    const prefill = (stored: string | null) => {
      const last = readJsonRecord<StaffNames>(stored);
      setShop((typed) => typed || textOf(last?.shop_username));
      setStaff((typed) => typed || textOf(last?.staff_username));
    };
    readValue(LAST_LOGIN_KEY).then(prefill, () => {});
  }, [given.shop_username]);

  async function signIn() {
    if (onItsWay.current) return;
    if (!shop || !staff || !password)
      return setError({ title: 'Missing details', message: 'Fill in the shop username, staff username and password.' });
    onItsWay.current = true;
    setBusy(true);
    setError(undefined);
    const names = { shop_username: shop.trim(), staff_username: staff.trim() };
    const outcome = await staffLogin(names, password, say);
    onItsWay.current = false;
    setBusy(false);
    if (!outcome.status || !outcome.data)
      return setError({ title: failureTitle(outcome, say, 'Sign in failed'), message: textOf(outcome.message) });
    writeValue(LAST_LOGIN_KEY, JSON.stringify(names)).catch(() => {});
    completePasswordLogin(outcome.data);
  }

  return { shop, setShop, staff, setStaff, password, setPassword, busy, error, setError, signIn };
}
