import { useRef, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/settings/security';
import {
  type RecoveryReply,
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

/** The steps of switching the second factor on and off. A secret is held by the step that shows it, and goes with it. */
export function useTwoFactor() {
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
  const askedAt = useRef(0);

  /** Also when their sheet was closed meanwhile: they never come again. */
  function showCodes({ recovery_codes }: RecoveryReply) {
    const codes = Array.isArray(recovery_codes) ? recovery_codes.map(String) : [];
    setStage({ step: 'codes', codes, saved: false });
    setError(codes.length > 0 ? undefined : t('twoFactor.error.generic'));
  }

  const startEnroll = () =>
    starting.run(async () => {
      setError(undefined);
      setStage({ step: 'scan', enrollment: await enroll() });
    });

  function askForCode() {
    askedAt.current = performance.now();
    setError(undefined);
    setStage({ step: 'verify', code: '' });
  }

  function submitActivate(code: string) {
    // This button stands where "Next" just stood.
    if (!code && performance.now() - askedAt.current < DOUBLE_TAP_MS) return;
    if (code.length !== 6) return setError(t('twoFactor.error.invalidCode'));
    setError(undefined);
    return sending.run(async () => showCodes(await activate({ code, revoke_other_sessions: revokeOthers })));
  }

  function openManage(mode: Manage['mode']) {
    setError(undefined);
    setManage({ mode, password: '', code: '' });
  }

  const submitManage = ({ mode, password, code }: Manage) =>
    sending.run(async () => {
      setError(undefined);
      if (mode === 'regenerate') showCodes(await regenerate({ code: code.trim() }));
      else {
        await disable({ password, code: code.trim() });
        toast.success(t('twoFactor.disabled'));
      }
      setManage(undefined);
    });

  return {
    stage,
    setStage,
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
