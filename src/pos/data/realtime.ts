import { applySocketToken, makeSocket } from '@/platform/net/realtime';
import { isHosted } from '@/pos/host/bridge';
import apiRoot from './apiRoot';
import { renewToken } from './unauthorized';

/** A till of its own has nothing to renew; whether its session is over, its next request finds out. */
const renew = async (refused: string) => (isHosted() ? renewToken(refused) : null);

/** The till's one live connection. Screens add and remove their own listeners; only the root gives it a token. */
export const socket = makeSocket(apiRoot.API_URL, renew);

export const setSocketAuthToken = (token?: string | null) => applySocketToken(socket, token);
