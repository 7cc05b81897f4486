import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';

const built = Constants.expoConfig?.extra ?? {};
const baseApiUrl = baseAddress(built.baseApiUrl) || localServer();

/** The settings of this build, from app.config.js. Each URL ends with "/". */
export const appEnv = Object.freeze({
  /** The address of the back end. Used for live events, stored files, short links and the till. */
  baseApiUrl,
  /** The REST API of the back end. */
  apiBaseUrl: baseAddress(built.apiBaseUrl) || `${baseApiUrl}api/`,
  /** If this is empty, there is no sign-in with Google. */
  googleWebClientId: String(built.googleWebClientId ?? '').trim(),
});
