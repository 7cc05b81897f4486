import { io, type Socket } from 'socket.io-client';

/** Gives the token to use in place of a refused one, if there is any. */
type Renew = (refused: string) => Promise<string | null | undefined>;

/** The back end's live events. Nothing connects before `applySocketToken`; a lost or refused connection comes back by itself. */
export function makeSocket(address: string, renew?: Renew): Socket {
  const socket = io(address.replace(/\/+$/, ''), { transports: ['websocket'], autoConnect: false, auth: {} });
  neverGiveUp(socket, renew);
  return socket;
}

const FIRST_PAUSE = 1_000;
const LONGEST_PAUSE = 60_000;

const tokenOf = ({ auth }: Pick<Socket, 'auth'>) => (auth as { token?: string }).token;

/** socket.io tries again after a broken line, but not after a refused handshake or when the server has closed the socket. */
function neverGiveUp(socket: Socket, renew?: Renew) {
  let pause = FIRST_PAUSE;
  let connectedAt = Infinity;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const hasGivenUpOn = (token: string) => !socket.active && tokenOf(socket) === token;

  const tryAgain = async (token: string) => {
    if (!hasGivenUpOn(token)) return;
    const renewed = await renew?.(token).catch(() => null);
    if (hasGivenUpOn(token)) applySocketToken(socket, renewed || token);
  };
  const tryLater = () => {
    const token = tokenOf(socket);
    if (!token || socket.active) return;
    clearTimeout(timer);
    timer = setTimeout(() => tryAgain(token), pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  };

  socket.on('connect', () => {
    connectedAt = performance.now();
  });
  socket.on('connect_error', tryLater);
  socket.on('disconnect', (reason) => {
    // A server that lets in and throws out at once is not asked every second.
    if (performance.now() - connectedAt >= LONGEST_PAUSE) pause = FIRST_PAUSE;
    if (reason === 'io server disconnect') tryLater();
  });
}

type Connection = Pick<Socket, 'auth' | 'active' | 'connect' | 'disconnect'>;

/** Connects with this token, again when it differs from the last one, and not at all without one. */
export function applySocketToken(socket: Connection, token?: string | null): 'noop' | 'connect' | 'disconnect' | 'reconnect' {
  const { active } = socket;
  const same = !!token && tokenOf(socket) === token;
  if (same && active) return 'noop';
  socket.auth = token ? { token } : {};
  if (active) socket.disconnect();
  if (token) socket.connect();
  if (token) return active ? 'reconnect' : 'connect';
  return active ? 'disconnect' : 'noop';
}
