import { create } from 'zustand';
import { type ApiSession, setApiRefreshHandler, setApiSession } from '@/core/api/client';
import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { ConnectionError, isUnanswered, RenewalError } from '@/core/api/send';
import { messageOf } from '@/lib/net/messageOf';
import { within } from '@/lib/net/within';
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

/** A sign-in that waits for its second factor. */
export type TwoFactorChallenge = {
  challengeToken: string;
  methods: string[];
  startedAt: number;
  expiresIn: number;
  /** A code got no answer. It may have been taken, and the challenge with it. */
  unanswered?: boolean;
};

export type TwoFactorFailure = {
  code: string;
  attemptsLeft?: number;
  /** Seconds to wait. */
  retryAfter?: number;
};

/** A Google account that has no shop yet. */
export type GoogleSignupTicket = { signupToken: string; email: string; name: string; suggestedUsername: string };

export type AuthFailure = { code: string; message: string; field?: string };
type GoogleSignInResult = { kind: 'signed_in' | 'two_factor' | 'signup' } | ({ kind: 'error' } & AuthFailure);
type GoogleSignupResult = { ok: true; preset: unknown } | ({ ok: false } & AuthFailure);

type AuthState = {
  /** The stored session has been read, and renewed unless the line is slow: the app may start. */
  hydrated: boolean;
  isAuthenticated: boolean;
  isLoading: boolean;
  token: string | null;
  refreshToken: string | null;
  user: UserRecord | null;
  shop: ShopRecord | null;
  /** Why the last sign-in failed: a message, CHALLENGE_EXPIRED, CHALLENGE_INVALID or CHALLENGE_SPENT. */
  errorMessage: string | null;
  twoFactor: TwoFactorChallenge | null;
  twoFactorFailure: TwoFactorFailure | null;
  /** The back end ended the session. */
  signedOut: boolean;
  googleSignup: GoogleSignupTicket | null;
  googleBusy: boolean;

  login: (credentials: Credentials) => Promise<boolean>;
  completeTwoFactor: (code: string) => Promise<boolean>;
  cancelTwoFactor: () => void;
  loginWithGoogle: (idToken: string) => Promise<GoogleSignInResult>;
  completeGoogleSignup: (shop: { shop_name: string; shop_username: string } & BusinessFields) => Promise<GoogleSignupResult>;
  cancelGoogleSignup: () => void;
  /** Whether somebody is signed in then. Whoever was before stays: a link must not put another shop under their hands. */
  impersonate: (token: string) => Promise<boolean>;
  /** Takes the tokens that the back end gave in place of the current ones. */
  adoptTokens: (tokens: { token: string; refresh_token: string }) => Promise<void>;
  /** Puts changed copies of the user or the shop into the session, and with `persist` into the stored one. */
  patchSession: (changed: { user?: UserRecord; shop?: ShopRecord }, persist?: boolean) => Promise<void>;
  /** Null where the back end refuses the tokens, which signs out. Without its answer it fails, and the session stays. */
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

function failureOf(reply: ApiEnvelope | undefined, message: string): AuthFailure {
  return { code: String(reply?.code ?? ''), message, field: typeof reply?.field === 'string' ? reply.field : undefined };
}
const thrownFailure = (error: unknown, fallback: string) =>
  failureOf(error instanceof ApiError ? error.body : undefined, messageOf(error, fallback));

/** A good line has answered by then, so that a refused session goes straight to the sign-in. */
const START_WAITS_MS = 3_000;

/** The refresh under way, and the token it spends. */
let refreshing: { refreshToken: string; outcome: Promise<ApiSession | null> } | undefined;

/** Counts sign-ins, those that are called off too, and sign-outs: new tokens alone do not make another session. */
let sessions = 0;
let leaving = false;

/** While a user signs out, the end of the session is no news to them. */
export async function whileLeaving(signOut: () => Promise<void>) {
  leaving = true;
  try {
    await signOut();
  } finally {
    leaving = false;
  }
}

/** New tokens, the back end's no, or the error of a question that is still open. */
async function askForTokens(refreshToken: string): Promise<ShopSession | 'refused' | RenewalError> {
  try {
    const reply = await refreshRequest(refreshToken);
    return sessionOf(reply) ?? (reply.status === false ? 'refused' : new RenewalError());
  } catch (error) {
    if (error instanceof ApiError && !isUnanswered(error)) return 'refused';
    return new RenewalError(error instanceof ConnectionError ? error.cause : error);
  }
}

export const useAuthStore = create<AuthState>((set, get) => {
  /** A device that cannot keep the session asks for a new sign-in at the next start; this one goes on. */
  const store = async () => {
    const { token, refreshToken, user, shop } = get();
    if (token && refreshToken) await saveStoredSession({ token, refreshToken, user, shop }).catch(() => {});
  };
  const signIn = async (session: ShopSession) => {
    // What the one before has open, asked for and read must not go on under the next one's name.
    if (get().isAuthenticated) await get().logout();
    sessions += 1;
    set({ ...signedOutState, isAuthenticated: true, signedOut: false, ...session });
    await store();
  };

  /** The answer to a sign-in; none once this one has been called off, or somebody has come or gone by another road. */
  const answerTo = async (request: Promise<AuthReply>): Promise<AuthReply | undefined> => {
    const asked = sessions;
    const [answer] = await Promise.allSettled([request]);
    if (sessions !== asked) return undefined;
    if (answer.status === 'rejected') throw answer.reason;
    return answer.value;
  };

  /** The common road of the password and of impersonation. */
  const enter = async (ask: () => Promise<AuthReply>, fallback: string): Promise<boolean> => {
    set({ isLoading: true, errorMessage: null });
    try {
      const reply = await answerTo(ask());
      if (!reply) return get().isAuthenticated;
      const twoFactor = challengeOf(reply);
      if (twoFactor) {
        set({ isLoading: false, twoFactorFailure: null, twoFactor });
        return false;
      }
      const session = sessionOf(reply);
      if (session) await signIn(session);
      else set({ isLoading: false, errorMessage: reply.message || fallback });
      return session !== null;
    } catch (error) {
      set({ isLoading: false, errorMessage: messageOf(error, fallback) });
      return false;
    }
  };

  const renew = async (refreshToken: string): Promise<ApiSession | null> => {
    const asked = sessions;
    const answer = await askForTokens(refreshToken);
    if (sessions !== asked) return null;
    // Tokens that were adopted in the meantime are newer than anything this answer can say.
    if (get().refreshToken === refreshToken) {
      if (answer instanceof Error) throw answer;
      if (answer === 'refused') await get().endSession();
      else {
        const { user, shop } = get();
        // Renewed without its branch, the record keeps the one that it had.
        const renewed = answer.user && { branch_id: user?.branch_id, ...answer.user };
        set({ ...answer, user: renewed ?? user, shop: answer.shop ?? shop });
        await store();
      }
    }
    return sessions === asked ? tokensOf(get()) : null;
  };

  return {
    ...signedOutState,
    hydrated: false,
    signedOut: false,

    login: (credentials) => enter(() => loginRequest(credentials), 'Login failed'),
    impersonate: async (token) => get().isAuthenticated || enter(() => impersonateExchangeRequest(token), 'Impersonation failed'),

    completeTwoFactor: async (code) => {
      const { twoFactor } = get();
      if (!twoFactor) return false;
      set({ isLoading: true, errorMessage: null, twoFactorFailure: null });
      try {
        const reply = await answerTo(loginTwoFactorRequest({ challenge_token: twoFactor.challengeToken, code: code.trim() }));
        if (!reply) return false;
        const session = sessionOf(reply);
        if (session) {
          await signIn(session);
          return true;
        }
        const refused = String(reply.code ?? '');
        if (reply.challenge_dead === true || refused === 'CHALLENGE_EXPIRED' || refused === 'CHALLENGE_INVALID')
          set({
            isLoading: false,
            twoFactor: null,
            errorMessage: twoFactor.unanswered ? 'CHALLENGE_SPENT' : refused || 'CHALLENGE_INVALID',
          });
        else
          set({
            isLoading: false,
            twoFactorFailure: { code: refused || 'INVALID_CODE', attemptsLeft: reply.attempts_left ?? undefined },
            // A challenge that still asks has taken no earlier code either.
            twoFactor: { ...twoFactor, unanswered: false },
          });
      } catch (error) {
        const body = error instanceof ApiError ? error.body : undefined;
        if (body?.code === 'TWO_FACTOR_LOCKED') {
          const retryAfter = Number(body.retry_after) || undefined;
          set({ isLoading: false, twoFactorFailure: { code: body.code, retryAfter } });
        } else {
          const unanswered = twoFactor.unanswered || isUnanswered(error);
          set({ isLoading: false, errorMessage: messageOf(error, 'Login failed'), twoFactor: { ...twoFactor, unanswered } });
        }
      }
      return false;
    },
    cancelTwoFactor: () => {
      sessions += 1;
      set({ twoFactor: null, twoFactorFailure: null, errorMessage: null, isLoading: false });
    },

    loginWithGoogle: async (idToken) => {
      const fallback = 'Google sign-in failed';
      set({ googleBusy: true, errorMessage: null });
      try {
        const reply = await answerTo(loginGoogleRequest(idToken));
        if (!reply) return { kind: 'signed_in' };
        const twoFactor = challengeOf(reply);
        if (twoFactor) {
          set({ googleBusy: false, twoFactorFailure: null, twoFactor });
          return { kind: 'two_factor' };
        }
        const { signup_token, email = '', name = '', suggested_username = '' } = reply.data ?? {};
        if (reply.code === 'GOOGLE_SIGNUP_REQUIRED' && signup_token) {
          const googleSignup = { signupToken: signup_token, email, name, suggestedUsername: suggested_username };
          set({ googleBusy: false, googleSignup });
          return { kind: 'signup' };
        }
        const session = sessionOf(reply);
        if (session) {
          await signIn(session);
          return { kind: 'signed_in' };
        }
        set({ googleBusy: false });
        return { kind: 'error', ...failureOf(reply, reply.message || fallback) };
      } catch (error) {
        set({ googleBusy: false });
        return { kind: 'error', ...thrownFailure(error, fallback) };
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
        const reply = await answerTo(registerGoogleRequest(record));
        if (!reply) return { ok: true, preset: undefined };
        const session = sessionOf(reply);
        if (session) {
          await signIn(session);
          return { ok: true, preset: reply.data?.preset };
        }
        set({ googleBusy: false });
        return { ok: false, ...failureOf(reply, reply.message || 'Sign-up failed') };
      } catch (error) {
        set({ googleBusy: false });
        return { ok: false, ...thrownFailure(error, 'Sign-up failed') };
      }
    },
    cancelGoogleSignup: () => set({ googleSignup: null }),

    adoptTokens: ({ token, refresh_token }) => {
      set({ token, refreshToken: refresh_token });
      return store();
    },
    patchSession: async (changed, persist = false) => {
      const { user, shop } = get();
      // The reply to a save may come when its user has left, and another is here.
      if ((changed.user && changed.user.id !== user?.id) || (changed.shop && changed.shop.id !== shop?.id)) return;
      set(changed);
      if (persist) await store();
    },

    refresh: async () => {
      const { refreshToken, logout } = get();
      if (!refreshToken) {
        await logout();
        return null;
      }
      if (refreshing?.refreshToken !== refreshToken) {
        const outcome = renew(refreshToken).finally(() => {
          if (refreshing?.refreshToken === refreshToken) refreshing = undefined;
        });
        refreshing = { refreshToken, outcome };
      }
      return refreshing.outcome;
    },

    hydrate: async () => {
      const session = await readStoredSession().catch(() => null);
      if (session) {
        set({ isAuthenticated: true, errorMessage: null, ...session });
        // On a bad line the app opens all the same: the refresh goes on behind it, and pages say what they could not load.
        await within(START_WAITS_MS, get().refresh());
      }
      set({ hydrated: true });
    },

    logout: async () => {
      // Both at once: nothing that is still under way can slip in between and bring the user back.
      const cleared = clearStoredSession().catch(() => {});
      sessions += 1;
      set(signedOutState);
      await cleared;
    },
    endSession: async () => {
      if (!get().isAuthenticated) return;
      const isNews = !leaving;
      await get().logout();
      set({ signedOut: isNews });
    },
  };
});

// Every request speaks for whoever is signed in here, from the first one on.
useAuthStore.subscribe((state) => setApiSession(tokensOf(state)));
setApiRefreshHandler(async () => {
  const { isAuthenticated, refresh } = useAuthStore.getState();
  // A refusal on the way in must not undo the sign-in's first steps.
  return isAuthenticated ? refresh() : null;
});
