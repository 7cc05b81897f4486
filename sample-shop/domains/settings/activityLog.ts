/*
 * Fills the audit log with sample entries for each shop, then adds a middleware that logs
 * successful changes made through the API. The middleware works around the handler: it finds the
 * caller and copies the old row first, lets the handler run, then reads the response and stores an
 * entry in `audit-logs`. Requests without a known caller pass through unlogged. The sample
 * entries, the middleware and the owner check of the list all get the actor's name and role from
 * the same helper.
 */
import type { Context } from 'hono';
import { isRecord } from '@/lib/net/http';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';

/** Requests with one of these words in their path change nothing that an owner would look for in the log. */
const NO_CHANGE =
  /\b(carts?|preview|quote|rates|estimate|validate|validations|verify|heartbeat|client-errors|notifications|push|upload|chat)\b/;
/**
 * Matches whole words between underscores: `old_password` and `recovery_codes` match, but
 * `barcode` and `keyword` do not.
 */
const SECRET = /(^|_)(password|secret|token|key|pin|otp|code)s?(_|$)/;
const VERBS: Record<string, string> = { create: 'Menambah', update: 'Mengubah', delete: 'Menghapus' };
/** Requests that change the user's own account. The log records them as updates, even if their method is POST. */
const OWN_ACCOUNT: Record<string, string> = { user: 'profil', 'change-password': 'kata sandi', security: 'keamanan akun' };

const EARLIER: [action: string, resource: string, summary: string, changes?: object][] = [
  ['update', 'product', 'Mengubah harga produk', { before: { price: 18_000, stock: 40 }, after: { price: 19_500, stock: 40 } }],
  ['create', 'expense', 'Mencatat biaya listrik', { amount: 420_000, category: 'Utilities' }],
  ['login', 'session', 'Masuk ke dashboard'],
  ['cancel_order', 'sale', 'Membatalkan pesanan', { status: { from: 'PAYMENT-WAITING', to: 'CANCELED' } }],
  ['delete', 'coupon', 'Menghapus kupon yang berakhir'],
];

/**
 * The role is lower-cased, so staff with the role `OWNER` pass the owner check of the list below.
 * An account without a staff role counts as owner.
 */
const actorOf = (user: Row) => ({
  actor_name: user.staff_name ?? user.fullname,
  actor_role: (user.staff_role ?? 'owner').toLowerCase(),
});

function callerOrNone(shop: Shop, c: Context) {
  try {
    return shop.caller(c);
  } catch {
    return undefined;
  }
}

/** Returns the fields of a request, with their old values if known. Leaves out secrets, lists and nested objects. */
function changesOf(body: object, before?: object) {
  // `typeof null` is also 'object', so fields sent as null are left out too.
  const sent = Object.entries(body).filter(([name, value]) => !SECRET.test(name) && typeof value !== 'object');
  if (!isRecord(before)) return Object.fromEntries(sent);
  return { before: Object.fromEntries(sent.map(([name]) => [name, before[name]])), after: Object.fromEntries(sent) };
}

/** Records changes in the domains that are registered after this one, and shows them to the owner. */
export const activityLog: Domain = (shop) => {
  const { api, store } = shop;
  for (const { id: shop_id } of store.rows('shops')) {
    const people = store.where('users', 'shop_id', shop_id).slice(0, 2);
    // Adds the oldest entry first, because the list sorts by id and not by time. For i = 23 the
    // entry is EARLIER[3], with resource_id 1, from 163 hours ago.
    for (let i = 23; i >= 0; i -= 1) {
      const [action, resource, summary, changes = null] = EARLIER[i % EARLIER.length];
      const entry = { action, resource, resource_id: 24 - i, summary, changes, created_at: hoursAgo(2 + i * 7) };
      store.add('audit-logs', { shop_id, ...actorOf(people[i % people.length]), ...entry });
    }
  }

  api.use(async (c, next) => {
    const { method, path } = c.req;
    // The caller is looked up before the handler runs, so a request that ends its own session can
    // still be logged with its actor.
    const caller = method !== 'GET' && !NO_CHANGE.test(path) && callerOrNone(shop, c);
    if (!caller) return next();
    // For `/api/pos/products/12` the resource is `products`, and both `rest` and `id` hold 12.
    const [resource, ...rest] = path.replace(/^\/api\/(pos\/)?/, '').split('/');
    const id = rest.find((part) => /^\d+$/.test(part));
    const stored = resource === 'shop' ? caller.shop : rest.length === 1 && id && store.find(resource, id);
    // Without this copy, a handler that changes the row in place would also change the old values.
    const before = stored ? { ...stored } : undefined;

    await next();
    if (!c.res.ok || !c.res.headers.get('content-type')?.includes('json')) return;
    // Reads a clone, because a response body can be read only once and the client still needs it.
    const response = await c.res.clone().json();
    if (response?.status === false) return;

    // A POST counts as a create only if it names no existing record. `orders/5/cancel` has an id,
    // so it is an update.
    const byMethod = method === 'DELETE' ? 'delete' : method === 'POST' && !id && !before ? 'create' : 'update';
    const action = OWN_ACCOUNT[resource] ? 'update' : byMethod;
    const isUpload = c.req.header('content-type')?.includes('multipart');
    const what = OWN_ACCOUNT[resource] ?? [resource, ...rest.filter((part) => part !== id)].join(' ').replaceAll('-', ' ');
    store.add('audit-logs', {
      shop_id: caller.shop.id,
      ...actorOf(caller.user),
      action,
      resource,
      resource_id: id ?? response?.data?.id ?? null,
      summary: `${VERBS[action]} ${what}`,
      changes: isUpload ? null : changesOf(await bodyOf(c), before),
    });
  });

  api.get('/audit-logs', (c) => {
    const { user, shop: shopRow } = shop.caller(c);
    if (actorOf(user).actor_role !== 'owner') throw new Refusal(403, 'FORBIDDEN', 'Khusus pemilik');
    // `limit` and `orderByDesc` come after the spread, so they win over the same names in the
    // request.
    const query = new URLSearchParams({ ...c.req.query(), limit: c.req.query('per_page') ?? '20', orderByDesc: 'id' });
    const { data, metadata } = listRows(store, 'audit-logs', [...store.where('audit-logs', 'shop_id', shopRow.id)], query);
    return c.json(ok(data, { meta: { total: metadata.item_total, total_pages: metadata.page_total } }));
  });
};
