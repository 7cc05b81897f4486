import { useEffect, useRef, useState } from 'react';
import { create } from 'zustand';
import { isWriteUnconfirmed } from '@/core/api/send';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/settings/security';
import {
  type RecoveryResponse,
  type TwoFactorEnrollment,
  useActivateMutation,
  useDisableTwoFactorMutation,
  useEnrollMutation,
  useRegenerateCodesMutation,
} from './api';
import { useAttempt } from './useAttempt';

type Stage =
  | { step: 'scan'; enrollment: TwoFactorEnrollment }
  | { step: 'verify'; code: string }
  | { step: 'codes'; codes: string[]; saved: boolean };

type Manage = { mode: 'disable' | 'regenerate'; password: string; code: string };

const DOUBLE_TAP_MS = 500;

/** The user who may have new recovery codes but has not seen them. Kept after the page closes. */
const useUnseenCodes = create<{ unseenBy?: number }>(() => ({}));

/** The steps that switch the second factor on and off. Codes and passwords are kept only until their step ends. */
export function useTwoFactor(isOn = false) {
  const t = useT();
  const toast = useToast();
  const enroll = useEnrollMutation();
  const activate = useActivateMutation();
  const disable = useDisableTwoFactorMutation();
  const regenerate = useRegenerateCodesMutation();
  const [stage, setStage] = useState<Stage>();
  const [manage, setManage] = useState<Manage>();
  const [revokeOthers, setRevokeOthers] = useState(true);
  const [error, setError] = useState<string>();
  const starting = useAttempt();
  const sending = useAttempt(setError);
  const verifyOpenedAt = useRef(0);
  const isPageOpen = useIsStillOpen('two-factor', true);
  const userId = useAuthStore(({ user }) => user?.id);
  const unseenBy = useUnseenCodes((state) => state.unseenBy);
  const codesUnseen = isOn && userId !== undefined && unseenBy === userId;

  // Close the step that asks for a code: the second factor is already on, so the back end would refuse the code.
  useEffect(() => {
    if (codesUnseen) setStage((current) => (current?.step === 'verify' ? undefined : current));
  }, [codesUnseen]);

  /** Shows the codes even if the user closed the sheet during the request, because the back end sends them only once. */
  function showCodes({ recovery_codes }: RecoveryResponse) {
    const codes = Array.isArray(recovery_codes) ? recovery_codes.map(String) : [];
    setStage({ step: 'codes', codes, saved: false });
    setError(codes.length > 0 ? undefined : t('twoFactor.error.generic'));
    // If the user has left the page, the codes are never shown.
    useUnseenCodes.setState({ unseenBy: isPageOpen() ? undefined : userId });
  }

  const requestCodes = (request: Promise<RecoveryResponse>) =>
    request.then(showCodes, (error) => {
      if (isWriteUnconfirmed(error)) useUnseenCodes.setState({ unseenBy: userId });
      throw error;
    });

  const startEnroll = () =>
    starting.run(async () => {
      setError(undefined);
      setStage({ step: 'scan', enrollment: await enroll() });
    });

  function askForCode() {
    verifyOpenedAt.current = performance.now();
    setError(undefined);
    setStage({ step: 'verify', code: '' });
  }

  function submitActivate(code: string) {
    // The button that calls this function appears where "Next" was, so ignore the second tap of a double tap.
    if (!code && performance.now() - verifyOpenedAt.current < DOUBLE_TAP_MS) return;
    if (code.length !== 6) return setError(t('twoFactor.error.invalidCode'));
    setError(undefined);
    return sending.run(() => requestCodes(activate({ code, revoke_other_sessions: revokeOthers })));
  }

  function openManage(mode: Manage['mode']) {
    setError(undefined);
    setManage({ mode, password: '', code: '' });
  }

  const submitManage = ({ mode, password, code }: Manage) =>
    sending.run(async () => {
      setError(undefined);
      if (mode === 'regenerate') await requestCodes(regenerate({ code: code.trim() }));
      else {
        await disable({ password, code: code.trim() });
        toast.success(t('twoFactor.disabled'));
      }
      setManage(undefined);
    });

  return {
    stage,
    setStage,
    codesUnseen,
    manage,
    setManage,
    revokeOthers,
    setRevokeOthers,
    error,
    isStarting: starting.busy,
    isSending: sending.busy,
    startEnroll,
    askForCode,
    submitActivate,
    openManage,
    submitManage,
  };
}

export type TwoFactorFlow = ReturnType<typeof useTwoFactor>;
