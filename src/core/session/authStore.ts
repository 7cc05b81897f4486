import { create } from 'zustand';
import { type ApiSession, setApiRefreshHandler, setApiSession } from '@/core/api/client';
import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { ConnectionError, isResultUnknown, RenewalError } from '@/core/api/send';
import { messageOf } from '@/lib/net/messageOf';
import { waitAtMost } from '@/lib/net/waitAtMost';
import {
  type AuthReply,
  type BusinessFields,
  type Credentials,
  impersonateExchangeRequest,
  loginGoogleRequest,
  loginRequest,
  loginTwoFactorRequest,
  refreshRequest,
  registerGoogleRequest,
  type ShopRecord,
  type UserRecord,
} from './authCalls';
import { clearStoredSession, readStoredSession, type ShopSession, saveStoredSession } from './storedSession';

export type TwoFactorChallenge = {
  challengeToken: string;
  methods: string[];
  startedAt: number;
  expiresIn: number;
  /** Whether the response to a code was lost. If the back end accepted this code, the challenge has ended. */
  unanswered?: boolean;
};

export type TwoFactorFailure = {
  code: string;
  attemptsLeft?: number;
  /** The seconds until the next try is allowed. */
  retryAfter?: number;
};

/** A Google account that has no shop yet. */
export type GoogleSignupTicket = { signupToken: string; email: string; name: string; suggestedUsername: string };

export type AuthFailure = { code: string; message: string; field?: string };
type GoogleSignInResult = { kind: 'signed_in' | 'two_factor' | 'signup' } | ({ kind: 'error' } & AuthFailure);
type GoogleSignupResult = { ok: true; preset: unknown } | ({ ok: false } & AuthFailure);

type AuthState = {
  /** False while the start of the app reads the stored session, and waits up to `START_WAIT_MS` for new tokens. */
  hydrated: boolean;
  isAuthenticated: boolean;
  isLoading: boolean;
  token: string | null;
  refreshToken: string | null;
  user: UserRecord | null;
  shop: ShopRecord | null;
  /** Why the last sign-in failed: a message, or a code such as CHALLENGE_SPENT if the second factor must start again. */
  errorMessage: string | null;
  twoFactor: TwoFactorChallenge | null;
  twoFactorFailure: TwoFactorFailure | null;
  /** Whether the sign-in page says that the back end has ended the session. */
  signedOut: boolean;
  googleSignup: GoogleSignupTicket | null;
  googleBusy: boolean;

  login: (credentials: Credentials) => Promise<boolean>;
  completeTwoFactor: (code: string) => Promise<boolean>;
  cancelTwoFactor: () => void;
  loginWithGoogle: (idToken: string) => Promise<GoogleSignInResult>;
  completeGoogleSignup: (shop: { shop_name: string; shop_username: string } & BusinessFields) => Promise<GoogleSignupResult>;
  cancelGoogleSignup: () => void;
  /** Signs in with the token of a link. */
  impersonate: (token: string) => Promise<boolean>;
  adoptTokens: (tokens: { token: string; refresh_token: string }) => Promise<void>;
  /** Replaces the user or the shop in the session. Set `persist` to change the stored session too. */
  patchSession: (changed: { user?: UserRecord; shop?: ShopRecord }, persist?: boolean) => Promise<void>;
  /** Renews the tokens. Signs out if the back end refuses, but not if the connection fails. */
  refresh: () => Promise<ApiSession | null>;
  hydrate: () => Promise<void>;
  logout: () => Promise<void>;
  /** Signs out because the back end ended the session. */
  endSession: () => Promise<void>;
};

const signedOutState = {
  isAuthenticated: false,
  isLoading: false,
  token: null,
  refreshToken: null,
  user: null,
  shop: null,
  errorMessage: null,
  twoFactor: null,
  twoFactorFailure: null,
  googleSignup: null,
  googleBusy: false,
};

function sessionOf({ status, data }: AuthReply): ShopSession | null {
  if (status !== true || !data?.token || !data.refresh_token) return null;
  return { token: data.token, refreshToken: data.refresh_token, user: data.user ?? null, shop: data.shop ?? null };
}

function challengeOf({ code, data }: AuthReply): TwoFactorChallenge | null {
  if (code !== 'TWO_FACTOR_REQUIRED' || !data?.challenge_token) return null;
  return {
    challengeToken: data.challenge_token,
    methods: data.methods ?? ['totp', 'recovery_code'],
    startedAt: Date.now(),
    expiresIn: data.expires_in ?? 300,
  };
}

const tokensOf = ({ token, refreshToken }: AuthState): ApiSession | null =>
  token && refreshToken ? { token, refreshToken } : null;

function failureOfResponse(response: ApiEnvelope | undefined, message: string): AuthFailure {
  return { code: String(response?.code ?? ''), message, field: typeof response?.field === 'string' ? response.field : undefined };
}
const failureOfError = (error: unknown, fallback: string) =>
  failureOfResponse(error instanceof ApiError ? error.body : undefined, messageOf(error, fallback));

/** If the back end refuses new tokens within this time, the app opens with the sign-in page. */
const START_WAIT_MS = 3_000;

let runningRefresh: { refreshToken: string; outcome: Promise<ApiSession | null> } | undefined;

/** Counts sign-ins, sign-outs and cancelled second factors. If this number changes during a request, ignore the response. */
let sessionCount = 0;
let isSigningOut = false;

/** Runs a sign-out. If the back end ends the session during the sign-out, the user sees no notice. */
export async function runSignOut(signOut: () => Promise<void>) {
  isSigningOut = true;
  try {
    await signOut();
  } finally {
    isSigningOut = false;
  }
}

/** Resolves to new tokens, to 'refused', or to an error if the back end neither renewed nor refused the tokens. */
async function requestTokens(refreshToken: string): Promise<ShopSession | 'refused' | RenewalError> {
  try {
    const response = await refreshRequest(refreshToken);
    return sessionOf(response) ?? (response.status === false ? 'refused' : new RenewalError());
  } catch (error) {
    if (error instanceof ApiError && !isResultUnknown(error)) return 'refused';
    return new RenewalError(error instanceof ConnectionError ? error.cause : error);
  }
}

export const useAuthStore = create<AuthState>((set, get) => {
  /** Stores the session on the device. If this fails, the user may have to sign in again at the next start of the app. */
  const storeSession = async () => {
    const { token, refreshToken, user, shop } = get();
    if (token && refreshToken) await saveStoredSession({ token, refreshToken, user, shop }).catch(() => {});
  };
  const signIn = async (session: ShopSession) => {
    // Sign out the previous user first, so that their pages and cached data do not stay in the new session.
    if (get().isAuthenticated) await get().logout();
    sessionCount += 1;
    set({ ...signedOutState, isAuthenticated: true, signedOut: false, ...session });
    await storeSession();
  };

  /** Resolves to the response to a sign-in. Undefined if `sessionCount` has changed since the request. */
  const responseIfCurrent = async (request: Promise<AuthReply>): Promise<AuthReply | undefined> => {
    const countBefore = sessionCount;
    const [outcome] = await Promise.allSettled([request]);
    if (sessionCount !== countBefore) return undefined;
    if (outcome.status === 'rejected') throw outcome.reason;
    return outcome.value;
  };

  /** Signs in with a password or with the token of a link. */
  const signInWith = async (sendSignIn: () => Promise<AuthReply>, fallback: string): Promise<boolean> => {
    set({ isLoading: true, errorMessage: null });
    try {
      const response = await responseIfCurrent(sendSignIn());
      if (!response) return get().isAuthenticated;
      const twoFactor = challengeOf(response);
      if (twoFactor) {
        set({ isLoading: false, twoFactorFailure: null, twoFactor });
        return false;
      }
      const session = sessionOf(response);
      if (session) await signIn(session);
      else set({ isLoading: false, errorMessage: response.message || fallback });
      return session !== null;
    } catch (error) {
      set({ isLoading: false, errorMessage: messageOf(error, fallback) });
      return false;
    }
  };

  const renewTokens = async (refreshToken: string): Promise<ApiSession | null> => {
    const countBefore = sessionCount;
    const response = await requestTokens(refreshToken);
    if (sessionCount !== countBefore) return null;
    // Ignore this response if other tokens were adopted since, because those tokens are newer.
    if (get().refreshToken === refreshToken) {
      if (response instanceof Error) throw response;
      if (response === 'refused') await get().endSession();
      else {
        const { user, shop } = get();
        // If the response has no branch, keep the previous branch.
        const newUser = response.user && { branch_id: user?.branch_id, ...response.user };
        set({ ...response, user: newUser ?? user, shop: response.shop ?? shop });
        await storeSession();
      }
    }
    return sessionCount === countBefore ? tokensOf(get()) : null;
  };

  return {
    ...signedOutState,
    hydrated: false,
    signedOut: false,

    login: (credentials) => signInWith(() => loginRequest(credentials), 'Login failed'),
    // If a user is already signed in, a link must not switch the shop.
    impersonate: async (token) =>
      get().isAuthenticated || signInWith(() => impersonateExchangeRequest(token), 'Impersonation failed'),

    completeTwoFactor: async (code) => {
      const { twoFactor } = get();
      if (!twoFactor) return false;
      set({ isLoading: true, errorMessage: null, twoFactorFailure: null });
      try {
        const response = await responseIfCurrent(
          loginTwoFactorRequest({ challenge_token: twoFactor.challengeToken, code: code.trim() }),
        );
        if (!response) return false;
        const session = sessionOf(response);
        if (session) {
          await signIn(session);
          return true;
        }
        const refusalCode = String(response.code ?? '');
        if (response.challenge_dead === true || refusalCode === 'CHALLENGE_EXPIRED' || refusalCode === 'CHALLENGE_INVALID')
          set({
            isLoading: false,
            twoFactor: null,
            errorMessage: twoFactor.unanswered ? 'CHALLENGE_SPENT' : refusalCode || 'CHALLENGE_INVALID',
          });
        else
          set({
            isLoading: false,
            twoFactorFailure: { code: refusalCode || 'INVALID_CODE', attemptsLeft: response.attempts_left ?? undefined },
            // The challenge has not ended, so the back end has not accepted an earlier code whose response was lost.
            twoFactor: { ...twoFactor, unanswered: false },
          });
      } catch (error) {
        const body = error instanceof ApiError ? error.body : undefined;
        if (body?.code === 'TWO_FACTOR_LOCKED') {
          const retryAfter = Number(body.retry_after) || undefined;
          set({ isLoading: false, twoFactorFailure: { code: body.code, retryAfter } });
        } else {
          const unanswered = twoFactor.unanswered || isResultUnknown(error);
          set({ isLoading: false, errorMessage: messageOf(error, 'Login failed'), twoFactor: { ...twoFactor, unanswered } });
        }
      }
      return false;
    },
    cancelTwoFactor: () => {
      sessionCount += 1;
      set({ twoFactor: null, twoFactorFailure: null, errorMessage: null, isLoading: false });
    },

    loginWithGoogle: async (idToken) => {
      const fallback = 'Google sign-in failed';
      set({ googleBusy: true, errorMessage: null });
      try {
        const response = await responseIfCurrent(loginGoogleRequest(idToken));
        if (!response) return { kind: 'signed_in' };
        const twoFactor = challengeOf(response);
        if (twoFactor) {
          set({ googleBusy: false, twoFactorFailure: null, twoFactor });
          return { kind: 'two_factor' };
        }
        const { signup_token, email = '', name = '', suggested_username = '' } = response.data ?? {};
        if (response.code === 'GOOGLE_SIGNUP_REQUIRED' && signup_token) {
          const googleSignup = { signupToken: signup_token, email, name, suggestedUsername: suggested_username };
          set({ googleBusy: false, googleSignup });
          return { kind: 'signup' };
        }
        const session = sessionOf(response);
        if (session) {
          await signIn(session);
          return { kind: 'signed_in' };
        }
        set({ googleBusy: false });
        return { kind: 'error', ...failureOfResponse(response, response.message || fallback) };
      } catch (error) {
        set({ googleBusy: false });
        return { kind: 'error', ...failureOfError(error, fallback) };
      }
    },

    completeGoogleSignup: async ({ shop_name, shop_username, preset_key, shop_type }) => {
      const { googleSignup } = get();
      if (!googleSignup) return { ok: false, code: 'SIGNUP_TOKEN_INVALID', message: 'Google sign-up expired' };
      set({ googleBusy: true });
      try {
        const record = {
          signup_token: googleSignup.signupToken,
          shop_name: shop_name.trim(),
          shop_username: shop_username.trim().toLowerCase(),
          ...(preset_key ? { preset_key } : shop_type ? { shop_type } : {}),
        };
        const response = await responseIfCurrent(registerGoogleRequest(record));
        if (!response) return { ok: true, preset: undefined };
        const session = sessionOf(response);
        if (session) {
          await signIn(session);
          return { ok: true, preset: response.data?.preset };
        }
        set({ googleBusy: false });
        return { ok: false, ...failureOfResponse(response, response.message || 'Sign-up failed') };
      } catch (error) {
        set({ googleBusy: false });
        return { ok: false, ...failureOfError(error, 'Sign-up failed') };
      }
    },
    cancelGoogleSignup: () => set({ googleSignup: null }),

    adoptTokens: ({ token, refresh_token }) => {
      set({ token, refreshToken: refresh_token });
      return storeSession();
    },
    patchSession: async (changed, persist = false) => {
      const { user, shop } = get();
      // The response to a save may arrive after another user has signed in.
      if ((changed.user && changed.user.id !== user?.id) || (changed.shop && changed.shop.id !== shop?.id)) return;
      set(changed);
      if (persist) await storeSession();
    },

    refresh: async () => {
      const { refreshToken, logout } = get();
      if (!refreshToken) {
        await logout();
        return null;
      }
      if (runningRefresh?.refreshToken !== refreshToken) {
        const outcome = renewTokens(refreshToken).finally(() => {
          if (runningRefresh?.refreshToken === refreshToken) runningRefresh = undefined;
        });
        runningRefresh = { refreshToken, outcome };
      }
      return runningRefresh.outcome;
    },

    hydrate: async () => {
      const session = await readStoredSession().catch(() => null);
      if (session) {
        set({ isAuthenticated: true, errorMessage: null, ...session });
        // On a slow connection, the app starts without new tokens. The refresh continues, and each page shows its own errors.
        await waitAtMost(START_WAIT_MS, get().refresh());
      }
      set({ hydrated: true });
    },

    logout: async () => {
      // Sign out without waiting for the deletion. Otherwise, a response that arrives meanwhile could store the session again.
      const cleared = clearStoredSession().catch(() => {});
      sessionCount += 1;
      set(signedOutState);
      await cleared;
    },
    endSession: async () => {
      if (!get().isAuthenticated) return;
      const needsNotice = !isSigningOut;
      await get().logout();
      set({ signedOut: needsNotice });
    },
  };
});

// `apiRequest` uses the tokens of this store.
useAuthStore.subscribe((state) => setApiSession(tokensOf(state)));
setApiRefreshHandler(async () => {
  const { isAuthenticated, refresh } = useAuthStore.getState();
  // During a sign-in there is no session to renew, and `refresh` would discard the second factor.
  return isAuthenticated ? refresh() : null;
});
