import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { rowsOf } from '@/lib/net/responseBody';
import { PIN_MAX } from '@/lib/shop/pin';
import type { PosSession } from '@/pos/data/session';
import { say } from '@/pos/language/current';
import type { PosDeviceEnrolment } from './device';
import { fetchRoster, type PinRoster, type PinRosterEntry, pinLogin } from './deviceApi';
import { applyDigit, backspace, isPinComplete } from './pin';
import { pinFailure } from './pinFailure';

export type PinSignInOwner = {
  device: PosDeviceEnrolment;
  onSuccess: (data: PosSession) => void;
  onDeviceInvalid: (message: string) => void;
};

/** Reads the staff members who can sign in by PIN at this till. */
function useRoster({ device, onDeviceInvalid }: PinSignInOwner) {
  const [state, setState] = useState<{ loading: boolean; roster?: PinRoster; error?: string }>({ loading: true });
  const [question, setQuestion] = useState(0);
  const invalidated = useEffectEvent(onDeviceInvalid);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again when `reload` changes `question`
  useEffect(() => {
    let current = true;
    setState({ loading: true });
    fetchRoster(device.token).then(({ ok, status, body }) => {
      if (!current) return;
      if (ok && body?.data) return setState({ loading: false, roster: body.data });
      const failure = pinFailure(status, ok ? null : body, say);
      if (failure.clearDevice) invalidated(failure.message);
      else setState({ loading: false, error: failure.message });
    });
    return () => {
      current = false;
    };
  }, [device.token, question]);

  return { ...state, reload: () => setQuestion((count) => count + 1) };
}

/** Counts down the seconds of a wait time. `left` is 0 if the user does not have to wait. */
function useCountdown(onEnd: () => void) {
  const [{ until, left }, setWait] = useState({ until: 0, left: 0 });
  const ended = useEffectEvent(onEnd);
  useEffect(() => {
    if (!until) return;
    const timer = setInterval(() => {
      const left = Math.ceil((until - performance.now()) / 1000);
      setWait(left > 0 ? { until, left } : { until: 0, left: 0 });
      if (left <= 0) ended();
    }, 1000);
    return () => clearInterval(timer);
  }, [until]);
  const wait = useCallback(
    (seconds: number) => setWait({ until: seconds && performance.now() + seconds * 1000, left: seconds }),
    [],
  );
  return { left, wait };
}

export function usePinSignIn(owner: PinSignInOwner) {
  const { loading, roster, error, reload } = useRoster(owner);
  const [chosen, setChosen] = useState<PinRosterEntry>();
  const [pin, showPin] = useState('');
  const [submitting, setSubmitting] = useState(false);
  const [message, setMessage] = useState('');
  const { left, wait } = useCountdown(() => setMessage(''));
  // Keep the PIN in a ref, because a cashier may type faster than a slow phone renders.
  const now = useRef({ pin: '', onItsWay: false }).current;
  const setPin = (next: string) => {
    now.pin = next;
    showPin(next);
  };

  const pinOnly = roster?.settings?.pin_only_login === true;
  const exact = (!pinOnly && Number(chosen?.pin_length)) || 0;
  const length = exact || Number(roster?.settings?.max_length) || PIN_MAX;
  const least = Number(roster?.settings?.min_length);

  async function submit() {
    if (now.onItsWay || !(pinOnly || chosen)) return;
    now.onItsWay = true;
    setSubmitting(true);
    setMessage('');
    const { ok, status, body } = await pinLogin(owner.device.token, { staffId: pinOnly ? undefined : chosen?.id, pin: now.pin });
    now.onItsWay = false;
    setSubmitting(false);
    if (ok && body?.data?.token) return owner.onSuccess(body.data);

    const failure = pinFailure(status, ok ? null : body, say);
    setPin('');
    if (failure.clearDevice) return owner.onDeviceInvalid(failure.message);
    setMessage(failure.message);
    if (failure.retryAfter) wait(failure.retryAfter);
    if (failure.kind === 'locked') reload();
  }

  function start(member?: PinRosterEntry) {
    setChosen(member);
    setPin('');
    setMessage('');
  }

  return {
    loading,
    error,
    reload,
    staff: rowsOf(roster?.staff),
    pinOnly,
    chosen: pinOnly ? undefined : chosen,
    typed: pin.length,
    length,
    submitting,
    waiting: left > 0,
    // The message of a longer wait time already contains the minutes.
    message: message && left > 0 && left < 60 ? `${message} (${left}s)` : message,
    /** Whether to show a button that sends the PIN. If the length of the PIN is known, the PIN is sent after the last digit. */
    needsButton: !exact && isPinComplete(pin, 0, least),
    submit,
    // The wait time belonged to the previous staff member. If the new staff member must wait too, the next response says so.
    choose(member: PinRosterEntry) {
      start(member);
      wait(0);
    },
    switchStaff: () => start(),
    typeDigit(key: string) {
      const next = applyDigit(now.pin, key, length);
      if (now.onItsWay || left > 0 || next === now.pin) return;
      setPin(next);
      if (next.length === length && isPinComplete(next, exact, least)) submit();
    },
    deleteDigit() {
      if (!now.onItsWay) setPin(backspace(now.pin));
    },
  };
}

export type PinSignIn = ReturnType<typeof usePinSignIn>;
