import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { recordOf } from '@/core/api/envelope';
import { readAgain } from '@/core/api/readAgain';
import { sendWrite } from '@/core/api/sendWrite';
import { useWrite } from '@/core/api/useWrite';
import { useAuthStore } from '@/core/session/authStore';
import { useIsAccountOwner } from '@/core/shop/roles';

export type AccountSession = {
  id: number | string;
  device: string | null;
  ip_prefix: string | null;
  last_seen_at: string;
  current: boolean;
  two_factor_verified: boolean;
};

export type SecurityOverview = {
  two_factor: { enabled: boolean; enabled_at: string | null; recovery_codes_remaining: number; locked: boolean };
  sessions?: AccountSession[] | null;
  /** Whether there is a sign-in that the list of sessions does not contain. */
  legacy_session?: boolean;
  /** "off" or "blocked". Any other text means that the user still has some days to set up the second factor. */
  enforcement?: string | null;
  shop?: { require_two_factor: boolean; grace_days: number; enforce_after: string | null } | null;
};

export type TwoFactorEnrollment = { otpauth_uri: string; manual_key: string; secret: string };
export type PolicyChange = { require_two_factor: boolean } | { grace_days: number };
export type RecoveryResponse = { recovery_codes?: string[] | null };

const SECURITY_KEY = ['security'];

export function useSecurityQuery() {
  const queryFn = async () => (await apiRequest<SecurityOverview>('security')).data ?? null;
  return useQuery({ queryKey: SECURITY_KEY, queryFn, enabled: useIsAccountOwner() });
}

/** Do not use `useMutation`, because its cache would keep the passwords and secrets of these writes. */
const write = async <Data extends object>(...request: Parameters<typeof sendWrite>): Promise<Partial<Data>> =>
  (await sendWrite<Data | null>(...request)) ?? {};

async function enroll() {
  const enrollment = recordOf<TwoFactorEnrollment>(await apiRequest('security/2fa/enroll', { method: 'POST', body: {} }), '');
  if (!enrollment.otpauth_uri) throw new Error();
  return enrollment;
}

const activate = (body: { code: string; revoke_other_sessions: boolean }) =>
  write<RecoveryResponse>('POST', 'security/2fa/activate', body);
const disable = (body: { password: string; code: string }) => write('POST', 'security/2fa/disable', body);
const regenerate = (body: { code: string }) => write<RecoveryResponse>('POST', 'security/2fa/recovery-codes', body);
const savePolicy = (change: PolicyChange) => write('PUT', 'security/settings', change);

async function revokeOthers() {
  const { user } = useAuthStore.getState();
  const { revoked, token, refresh_token } = await write<{ revoked: number; token: string; refresh_token: string }>(
    'DELETE',
    'sessions',
  );
  const session = useAuthStore.getState();
  // Store the new tokens at once, because a request with the old tokens could sign out this device too.
  if (token && refresh_token && session.user?.id === user?.id) await session.adoptTokens({ token, refresh_token });
  return { revoked: revoked ?? 0 };
}

export const useEnrollMutation = () => enroll;
export const useActivateMutation = () => useWrite(activate, [SECURITY_KEY]);
export const useDisableTwoFactorMutation = () => useWrite(disable, [SECURITY_KEY]);
export const useRegenerateCodesMutation = () => useWrite(regenerate, [SECURITY_KEY]);
export const useRevokeOtherSessionsMutation = () => useWrite(revokeOthers, [SECURITY_KEY]);
export const useSaveShopSecurityMutation = () => useWrite(savePolicy, [SECURITY_KEY]);

/** Returns a function that ends a session. If this device was signed out, `current` is true and nothing is re-read. */
export function useRevokeSessionMutation() {
  const cache = useQueryClient();
  return async (session: Pick<AccountSession, 'id' | 'current'>) => {
    const response = await write<{ current: boolean }>('DELETE', `sessions/${encodeURIComponent(session.id)}`).catch((error) => {
      // The session may have ended although the response was lost.
      readAgain(cache, SECURITY_KEY);
      throw error;
    });
    const current = Boolean(response.current || session.current);
    if (!current) await readAgain(cache, SECURITY_KEY);
    return { current };
  };
}
