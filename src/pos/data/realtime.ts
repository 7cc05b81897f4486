import { applySocketToken, makeSocket } from '@/platform/net/realtime';
import { isHosted } from '@/pos/host/bridge';
import apiRoot from './apiRoot';
import { renewToken } from './unauthorized';

/** Only the dashboard can renew a token. Without the dashboard, the till's next request shows whether the session is over. */
const renewSocketToken = async (refusedToken: string) => (isHosted() ? renewToken(refusedToken) : null);

/** The till's only socket. Screens add and remove their own listeners, and `useTillSession` sets the token. */
export const socket = makeSocket(apiRoot.API_URL, renewSocketToken);

export const setSocketAuthToken = (token?: string | null) => applySocketToken(socket, token);
