import { io, type Socket } from 'socket.io-client';

/** Resolves to a new token in place of the refused token, or to null if there is no new token. */
type RenewToken = (refused: string) => Promise<string | null | undefined>;

/** Creates the socket for live events. The socket connects only after `applySocketToken`, and reconnects automatically. */
export function makeSocket(address: string, renew?: RenewToken): Socket {
  const socket = io(address.replace(/\/+$/, ''), { transports: ['websocket'], autoConnect: false, auth: {} });
  reconnectForever(socket, renew);
  return socket;
}

const FIRST_PAUSE = 1_000;
const LONGEST_PAUSE = 60_000;

const tokenOf = ({ auth }: Pick<Socket, 'auth'>) => (auth as { token?: string }).token;

/** socket.io itself does not reconnect after the server has refused the handshake or closed the socket. */
function reconnectForever(socket: Socket, renew?: RenewToken) {
  let pause = FIRST_PAUSE;
  let connectedAt = Infinity;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const hasGivenUpOn = (token: string) => !socket.active && tokenOf(socket) === token;

  const reconnect = async (token: string) => {
    if (!hasGivenUpOn(token)) return;
    const renewed = await renew?.(token).catch(() => null);
    if (hasGivenUpOn(token)) applySocketToken(socket, renewed || token);
  };
  const reconnectLater = () => {
    const token = tokenOf(socket);
    if (!token || socket.active) return;
    clearTimeout(timer);
    timer = setTimeout(() => reconnect(token), pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  };

  socket.on('connect', () => {
    connectedAt = performance.now();
  });
  socket.on('connect_error', reconnectLater);
  socket.on('disconnect', (reason) => {
    // Reset the pause only after a stable connection, because the server may close each connection at once.
    if (performance.now() - connectedAt >= LONGEST_PAUSE) pause = FIRST_PAUSE;
    if (reason === 'io server disconnect') reconnectLater();
  });
}

type Connection = Pick<Socket, 'auth' | 'active' | 'connect' | 'disconnect'>;

/** Connects with this token, and reconnects if the token has changed. Disconnects if there is no token. */
export function applySocketToken(socket: Connection, token?: string | null): 'noop' | 'connect' | 'disconnect' | 'reconnect' {
  const { active } = socket;
  const isSameToken = !!token && tokenOf(socket) === token;
  if (isSameToken && active) return 'noop';
  socket.auth = token ? { token } : {};
  if (active) socket.disconnect();
  if (token) socket.connect();
  if (token) return active ? 'reconnect' : 'connect';
  return active ? 'disconnect' : 'noop';
}
