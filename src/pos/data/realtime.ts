import { applyToken, makeSocket } from '@/platform/realtime';
import apiRoot from './apiRoot';

/** The till's one live connection. Screens add and remove their own listeners; only the root gives it a token. */
export const socket = makeSocket(apiRoot.API_URL);

export const setSocketAuthToken = (token?: string | null) => applyToken(socket, token);
