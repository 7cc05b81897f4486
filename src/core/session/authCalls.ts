import { authRequest } from '@/core/api/client';
import type { ApiEnvelope } from '@/core/api/envelope';

export type UserRecord = {
  id: number;
  /** "staff" for a staff account. Any other value means the owner's account. */
  auth_type?: string;
  staff_role?: string | null;
  staff_name?: string | null;
  staff_username?: string | null;
  fullname?: string | null;
  username?: string | null;
  email?: string | null;
  profile_picture?: string | null;
  branch_id?: number | null;
  branch?: { branch_name?: string | null } | null;
  shop_id?: number;
  [extra: string]: unknown;
};

export type ShopRecord = {
  id: number;
  shop_name?: string | null;
  shop_username?: string | null;
  shop_type?: string | null;
  timezone?: string | null;
  is_use_stock?: unknown;
  is_multivendor?: unknown;
  reports_enabled?: unknown;
  require_two_factor?: unknown;
  modules?: unknown;
  pass_label?: unknown;
  holder_label?: unknown;
  checkin_label?: unknown;
  resource_label?: unknown;
  attendee_label?: unknown;
  customer_terms_version?: unknown;
  customer_min_age?: unknown;
  main_color?: string | null;
  shop_profile_picture?: string | null;
  shop_logo_url?: string | null;
  ai_wallet?: AiWallet | null;
  [extra: string]: unknown;
};

/** The shop's balance for the AI assistant, in rupiah. */
export type AiWallet = {
  unlimited?: boolean;
  available?: number;
  /** The part that is included in the shop's plan. */
  grant_remaining?: number;
  /** The part that the shop has bought. */
  topup_balance?: number;
};

type AuthData = {
  token?: string;
  refresh_token?: string;
  user?: UserRecord;
  shop?: ShopRecord;
  /** After a sign-up, says which parts of the business preset were not applied to the new shop. */
  preset?: unknown;

  challenge_token?: string;
  methods?: string[];
  expires_in?: number;

  signup_token?: string;
  email?: string;
  name?: string;
  suggested_username?: string;
};

export type AuthReply = ApiEnvelope<AuthData> & { challenge_dead?: boolean; attempts_left?: number | null; retry_after?: number };

const post = (path: string, body: unknown): Promise<AuthReply> => authRequest<AuthData>(path, body);

export type Credentials = { email: string; password: string };
export const loginRequest = ({ email, password }: Credentials) => post('login', { email, password });

export const loginTwoFactorRequest = (body: { challenge_token: string; code: string }) => post('login/2fa', body);

export const loginGoogleRequest = (idToken: string) => post('login/google', { id_token: idToken });

/** The kind of business of a new shop: a preset, or only a type of shop. */
export type BusinessFields = { preset_key?: string; shop_type?: string };
type GoogleRegistration = { signup_token: string; shop_name: string; shop_username: string } & BusinessFields;
export const registerGoogleRequest = (record: GoogleRegistration) => post('register/google', record);

export const refreshRequest = (refreshToken: string) => post('refresh', { refresh_token: refreshToken });

export const impersonateExchangeRequest = (token: string) => post('impersonate/exchange', { token });

type Registration = { shop_name: string; shop_username: string; shop_email: string; password: string } & BusinessFields;
export const registerRequest = (record: Registration) => post('register', record);

export const forgotPasswordRequest = (email: string) => post('forgot-password', { email });

export const resetPasswordRequest = ({ token, password }: { token: string; password: string }) =>
  post('reset-password', { reset_password_token: token, password });

export const verifyAccountRequest = (registrationToken: string) =>
  post('verify-account', { registration_token: registrationToken });

export const resendEmailVerificationRequest = (email: string) => post('resend-email-verification', { email });

export const verifyAccountCodeRequest = (record: { email: string; code: string }) => post('verify-account-code', record);

export const resetPasswordCodeRequest = (record: { email: string; code: string; password: string }) =>
  post('reset-password-code', record);
