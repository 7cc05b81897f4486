import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';

const built = Constants.expoConfig?.extra ?? {};
const baseApiUrl = baseAddress(built.baseApiUrl) || localServer();

/** The settings of this build, from app.config.js. Each URL ends with "/". */
export const appEnv = Object.freeze({
  /** The back end, for realtime events, stored files and links that open outside the app. */
  baseApiUrl,
  /** The REST API of the back end. */
  apiBaseUrl: baseAddress(built.apiBaseUrl) || `${baseApiUrl}api/`,
  /** If this is empty, there is no sign-in with Google. */
  googleWebClientId: String(built.googleWebClientId ?? '').trim(),
});
