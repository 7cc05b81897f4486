import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';

const buildSettings = Constants.expoConfig?.extra ?? {};
const baseApiUrl = baseAddress(buildSettings.baseApiUrl) || localServer();

/** The settings of this build, from app.config.js. Each URL ends with "/". */
export const appEnv = Object.freeze({
  /** The address of the back end. Used for live events, stored files, short links and the till. */
  baseApiUrl,
  /** The REST API of the back end. */
  apiBaseUrl: baseAddress(buildSettings.apiBaseUrl) || `${baseApiUrl}api/`,
  /** If this is empty, there is no sign-in with Google. */
  googleWebClientId: String(buildSettings.googleWebClientId ?? '').trim(),
});
