import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';

const built = Constants.expoConfig?.extra ?? {};
const baseApiUrl = baseAddress(built.baseApiUrl) || localServer();

/** What the build says about the world outside (app.config.js). Addresses end with "/". */
export const appEnv = Object.freeze({
  /** The back end itself: realtime events, and links that lead out of the app. */
  baseApiUrl,
  /** Its REST API. */
  apiBaseUrl: baseAddress(built.apiBaseUrl) || `${baseApiUrl}api/`,
  /** Empty: no sign-in with Google. */
  googleWebClientId: String(built.googleWebClientId ?? '').trim(),
});
