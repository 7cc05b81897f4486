import { EventEmitter } from 'node:events';
import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import { type Row, Store } from './store';

/** Throw this in an endpoint to send an error response. */
export class Refusal extends Error {
  constructor(
    readonly http: number,
    readonly code: string | undefined,
    message: string,
    readonly extra: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

/** Creates the error response to invalid input. */
export const invalid = (message: string, field?: string) => new Refusal(422, 'VALIDATION_ERROR', message, { field });

/** Like `invalid`, for those endpoints that respond with status 400. */
export const badRequest = (message: string, field?: string) => new Refusal(400, 'VALIDATION_ERROR', message, { field });

/** Like `invalid`, for those endpoints that send no error code. */
export const uncoded = (message: string, field?: string) => new Refusal(422, undefined, message, { field });

export type Caller = { session: Row; user: Row; shop: Row };

/** The staff roles that are neither owner nor admin. */
export const CREW = ['CASHIER', 'KITCHEN'];

export type Mail = { id: number; to: string; subject: string; text: string; link?: string; sent_at: string };

/** A running sample shop: its tables, its endpoints, its e-mails and its events. */
export class Shop {
  readonly store = new Store();
  readonly api = new Hono().basePath('/api');
  readonly mails: Mail[] = [];
  private hub = new EventEmitter();

  constructor(readonly log: (line: string) => void = () => {}) {
    this.hub.setMaxListeners(0);
    this.api.use(
      cors({ origin: '*', allowHeaders: ['Authorization', 'Content-Type', 'X-Device-Token', 'X-Korvanta-Shop-Username'] }),
    );
    this.api.onError((error, c) => {
      if (error instanceof Refusal) {
        const body = { status: false, message: error.message, ...(error.code && { code: error.code }), ...error.extra };
        return c.json(body, error.http as 400);
      }
      this.log(`Failed: ${c.req.method} ${c.req.path}\n${error.stack}`);
      return c.json({ status: false, message: 'The sample shop failed to answer' }, 500);
    });
    this.api.notFound((c) => {
      this.log(`Nobody answers ${c.req.method} ${c.req.path}`);
      return c.json({ status: false, code: 'NOT_FOUND', message: `Nobody answers ${c.req.method} ${c.req.path}` }, 404);
    });
  }

  /** Returns the signed-in user with their session and shop. Refuses a request without a valid session. */
  caller(c: Context): Caller {
    const token = c.req.header('Authorization')?.replace(/^Bearer /i, '');
    const session = token ? this.store.rows('sessions').find((row) => row.token === token) : undefined;
    if (!session) throw new Refusal(401, undefined, 'Unauthenticated');
    if (session.revoked) throw new Refusal(401, 'SESSION_REVOKED', 'Sesi ini telah diakhiri');
    if (session.expires_at < Date.now()) throw new Refusal(401, undefined, 'Token expired');
    const user = this.store.find('users', session.user_id) as Row;
    const shop = this.store.find('shops', user.shop_id) as Row;
    return { session, user, shop };
  }

  /** Like `caller`, but refuses users with one of the `barred` roles. */
  callerBut(c: Context, barred: readonly string[], message = 'Peran ini tidak boleh melakukannya'): Caller {
    const caller = this.caller(c);
    if (barred.includes(caller.user.staff_role)) throw new Refusal(403, 'ROLE_FORBIDDEN', message);
    return caller;
  }

  /** Returns a row by its id. Refuses a row of another shop. Rows without a shop are available to all. */
  rowFor(shopRow: Row, table: string, id: unknown): Row {
    const row = this.store.find(table, id);
    if (!row || row.deleted_at || (row.shop_id ?? shopRow.id) !== shopRow.id)
      throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    return row;
  }

  mail(to: string, subject: string, text: string, link?: string) {
    this.mails.unshift({ id: this.mails.length + 1, to, subject, text, link, sent_at: new Date().toISOString() });
    this.log(`Mail to ${to}: ${subject}\n  ${text}${link ? `\n  ${link}` : ''}`);
  }

  /** Sends an event to the connected apps of the shop whose id is in the name of the event, as in "ORDER-NEW-3". */
  announce(event: string, payload: Record<string, unknown> = {}) {
    this.hub.emit('event', event, payload);
  }

  listen(listener: (event: string, payload: Record<string, unknown>) => void): () => void {
    this.hub.on('event', listener);
    return () => this.hub.off('event', listener);
  }
}

/** A part of the sample shop, which adds endpoints, sample data or both. */
export type Domain = (shop: Shop) => void;

export const ok = (data: unknown, extra: Record<string, unknown> = {}) => ({ status: true, message: 'OK', data, ...extra });

export async function bodyOf(c: Context): Promise<Record<string, unknown>> {
  const body = await c.req.json().catch(() => null);
  return body && typeof body === 'object' && !Array.isArray(body) ? body : {};
}
