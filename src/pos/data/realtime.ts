import { applySocketToken, makeSocket } from '@/platform/net/realtime';
import { isHosted } from '@/pos/host/bridge';
import apiRoot from './apiRoot';
import { renewToken } from './unauthorized';

/** Does nothing in a till without the dashboard: `renewToken` would sign the user out, even if the session is still valid. */
const renewSocketToken = async (refusedToken: string) => (isHosted() ? renewToken(refusedToken) : null);

/** The till's only socket. Screens add and remove their own listeners, and `useTillSession` sets the token. */
export const socket = makeSocket(apiRoot.API_URL, renewSocketToken);

export const setSocketAuthToken = (token?: string | null) => applySocketToken(socket, token);
