import { applySocketToken, makeSocket } from '@/platform/net/realtime';
import { isHosted } from '@/pos/host/bridge';
import apiRoot from './apiRoot';
import { renewToken } from './unauthorized';

/** The server may close the socket during a valid session. Without the dashboard, `renewToken` would then sign the user out. */
const renewSocketToken = async (refusedToken: string) => (isHosted() ? renewToken(refusedToken) : null);

/** The till's only socket. Screens add and remove their own listeners, and `useTillSession` sets the token. */
export const socket = makeSocket(apiRoot.API_URL, renewSocketToken);

export const setSocketAuthToken = (token?: string | null) => applySocketToken(socket, token);
