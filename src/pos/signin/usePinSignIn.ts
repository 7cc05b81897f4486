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
  const [reloads, setReloads] = useState(0);
  const invalidated = useEffectEvent(onDeviceInvalid);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again when `reload` changes `reloads`
  useEffect(() => {
    let isCurrent = true;
    setState({ loading: true });
    fetchRoster(device.token).then(({ ok, status, body }) => {
      if (!isCurrent) return;
      if (ok && body?.data) return setState({ loading: false, roster: body.data });
      const failure = pinFailure(status, ok ? null : body, say);
      if (failure.clearDevice) invalidated(failure.message);
      else setState({ loading: false, error: failure.message });
    });
    return () => {
      isCurrent = false;
    };
  }, [device.token, reloads]);

  return { ...state, reload: () => setReloads((count) => count + 1) };
}

/** Counts down the seconds of a wait time. `secondsLeft` is 0 if the user does not have to wait. */
function useCountdown(onEnd: () => void) {
  const [{ endsAt, secondsLeft }, setWait] = useState({ endsAt: 0, secondsLeft: 0 });
  const ended = useEffectEvent(onEnd);
  useEffect(() => {
    if (!endsAt) return;
    const timer = setInterval(() => {
      const secondsLeft = Math.ceil((endsAt - performance.now()) / 1000);
      setWait(secondsLeft > 0 ? { endsAt, secondsLeft } : { endsAt: 0, secondsLeft: 0 });
      if (secondsLeft <= 0) ended();
    }, 1000);
    return () => clearInterval(timer);
  }, [endsAt]);
  const startWait = useCallback(
    (seconds: number) => setWait({ endsAt: seconds && performance.now() + seconds * 1000, secondsLeft: seconds }),
    [],
  );
  return { secondsLeft, startWait };
}

export function usePinSignIn(owner: PinSignInOwner) {
  const { loading, roster, error, reload } = useRoster(owner);
  const [chosen, setChosen] = useState<PinRosterEntry>();
  const [pin, setShownPin] = useState('');
  const [submitting, setSubmitting] = useState(false);
  const [message, setMessage] = useState('');
  const { secondsLeft, startWait } = useCountdown(() => setMessage(''));
  // Keep the PIN in a ref, because a cashier may type faster than a slow phone renders.
  const pinInput = useRef({ pin: '', isSending: false }).current;
  const setPin = (next: string) => {
    pinInput.pin = next;
    setShownPin(next);
  };

  const pinOnly = roster?.settings?.pin_only_login === true;
  const exactLength = (!pinOnly && Number(chosen?.pin_length)) || 0;
  const length = exactLength || Number(roster?.settings?.max_length) || PIN_MAX;
  const minLength = Number(roster?.settings?.min_length);

  async function submit() {
    if (pinInput.isSending || !(pinOnly || chosen)) return;
    pinInput.isSending = true;
    setSubmitting(true);
    setMessage('');
    const { ok, status, body } = await pinLogin(owner.device.token, {
      staffId: pinOnly ? undefined : chosen?.id,
      pin: pinInput.pin,
    });
    pinInput.isSending = false;
    setSubmitting(false);
    if (ok && body?.data?.token) return owner.onSuccess(body.data);

    const failure = pinFailure(status, ok ? null : body, say);
    setPin('');
    if (failure.clearDevice) return owner.onDeviceInvalid(failure.message);
    setMessage(failure.message);
    if (failure.retryAfter) startWait(failure.retryAfter);
    if (failure.kind === 'locked') reload();
  }

  function startEntry(member?: PinRosterEntry) {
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
    waiting: secondsLeft > 0,
    // The message already contains the minutes. Count down the seconds only in the last minute.
    message: message && secondsLeft > 0 && secondsLeft < 60 ? `${message} (${secondsLeft}s)` : message,
    /** Whether to show a button that sends the PIN. If the length of the PIN is known, the PIN is sent after the last digit. */
    needsButton: !exactLength && isPinComplete(pin, 0, minLength),
    submit,
    // Ends the wait time of the previous staff member. If the chosen staff member must wait too, the next response says so.
    choose(member: PinRosterEntry) {
      startEntry(member);
      startWait(0);
    },
    switchStaff: () => startEntry(),
    typeDigit(key: string) {
      const next = applyDigit(pinInput.pin, key, length);
      if (pinInput.isSending || secondsLeft > 0 || next === pinInput.pin) return;
      setPin(next);
      if (next.length === length && isPinComplete(next, exactLength, minLength)) submit();
    },
    deleteDigit() {
      if (!pinInput.isSending) setPin(backspace(pinInput.pin));
    },
  };
}

export type PinSignIn = ReturnType<typeof usePinSignIn>;
