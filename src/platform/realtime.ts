import { io, type Socket } from 'socket.io-client';

/** The back end's live events. Nothing connects before `applyToken`; a lost connection comes back by itself. */
export const makeSocket = (address: string): Socket =>
  io(address.replace(/\/+$/, ''), { transports: ['websocket'], autoConnect: false, auth: {} });

type Connection = Pick<Socket, 'auth' | 'active' | 'connect' | 'disconnect'>;

/** Connects with this token, again when it differs from the last one, and not at all without one. */
export function applyToken(socket: Connection, token?: string | null): 'noop' | 'connect' | 'disconnect' | 'reconnect' {
  const { active } = socket;
  const same = !!token && (socket.auth as { token?: string }).token === token;
  if (same && active) return 'noop';
  socket.auth = token ? { token } : {};
  if (active) socket.disconnect();
  if (token) socket.connect();
  if (token) return active ? 'reconnect' : 'connect';
  return active ? 'disconnect' : 'noop';
}
