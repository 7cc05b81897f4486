/*
 * Stores each shop's assistant settings and its list of external MCP servers. Request bodies pass
 * through `changesIn` before they are stored, and rows pass through `withoutSecrets` before they
 * are sent, so the app can save a form without ever seeing the stored keys. The routes end in
 * `respond`, which reads the store again and returns the full settings, so a change must be stored
 * before it is called.
 */
import type { Context } from 'hono';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { TOOLS } from './script';
import { MODEL } from './wallet';

const DEFAULTS = { provider: 'korvanta', model: MODEL, summary: 'Asisten berskrip toko contoh, tanpa model AI' };
/**
 * These names are used in both directions: removed from responses, and ignored in requests if
 * empty. A new secret column must be added here to get both.
 */
const SECRETS = ['api_key', 'primary_mcp_token', 'token'];
/**
 * Dropped from request bodies, so that a request cannot move a row to another shop or change its
 * id.
 */
const NOT_SENT = ['id', 'shop_id', 'deleted_at'];

const SERVERS = [
  {
    name: 'Katalog pemasok',
    slug: 'pemasok',
    auth_type: 'bearer',
    auth_key: 'Authorization',
    enabled: true,
    last_tools_count: 8,
  },
  { name: 'Ongkos kirim', slug: 'ongkir', auth_type: 'none', enabled: false, last_tools_count: 3 },
];

const withoutSecrets = (row: Row) => Object.fromEntries(Object.entries(row).filter(([name]) => !SECRETS.includes(name)));

/** Returns the columns to change. Leaves out empty secrets, so that the stored secrets stay. */
const changesIn = (body: object) =>
  Object.fromEntries(
    Object.entries(body).filter(([name, value]) => !NOT_SENT.includes(name) && (value || !SECRETS.includes(name))),
  );

/**
 * A missing URL becomes the text "undefined", which does not match and so counts as invalid.
 */
const isAddress = (url: unknown) => /^https?:\/\/\S+$/.test(String(url));

/** The connection tests contact no server, but check whether the settings look valid. */
export const aiSettings: Domain = (shop) => {
  const { api, store } = shop;
  const primary = { primary_mcp_url: 'https://mcp.korvanta.test', primary_mcp_expose_to_ai: true };
  store.add('ai-settings', { shop_id: 1, ai_enabled: true, use_default_config: true, ...primary });
  for (const server of SERVERS) {
    const access = {
      mcp_path: '/mcp',
      access_mode: 'read_only',
      expose_to_ai: server.enabled,
      allowed_tool_patterns: ['list_*', 'get_*'],
    };
    const health = { last_health_status: 'healthy', last_health_checked_at: hoursAgo(5) };
    store.add('ai-servers', { shop_id: 1, ...server, url: `https://${server.slug}.contoh.test`, ...access, ...health });
  }

  const ownOf = (c: Context) => shop.caller(c).shop;
  const storedFor = (shopRow: Row): Row | undefined => store.where('ai-settings', 'shop_id', shopRow.id)[0];
  const serversOf = (shopRow: Row) => store.where('ai-servers', 'shop_id', shopRow.id);
  // A shop has no settings row until its first change, so the row is created here when needed.
  const keep = (shopRow: Row, changes: Record<string, unknown>) =>
    store.change(storedFor(shopRow) ?? store.add('ai-settings', { shop_id: shopRow.id }), changes);

  function respond(c: Context, message?: string, status = true) {
    const stored = storedFor(ownOf(c));
    // The summary is null while the shop uses the default configuration, even if it has stored a
    // provider of its own.
    const active_config_summary = stored?.provider && !stored.use_default_config ? `${stored.provider} / ${stored.model}` : null;
    const settings = stored && { ...withoutSecrets(stored), active_config_summary };
    return c.json(
      ok({ settings, defaults: DEFAULTS, externalMcps: serversOf(ownOf(c)).map(withoutSecrets) }, { message, status }),
    );
  }

  api.get('/ai-settings', (c) => respond(c));
  api.post('/ai-settings', async (c) => {
    keep(ownOf(c), changesIn(await bodyOf(c)));
    return respond(c);
  });
  api.post('/ai-settings/test-model', async (c) => {
    const { use_default_config, model, api_key } = await bodyOf(c);
    // A stored key is enough, because the app does not receive it and so cannot send it back. The
    // default configuration needs neither a model nor a key.
    if (!use_default_config && !(model && (api_key || storedFor(ownOf(c))?.api_key)))
      return respond(c, 'Isi model dan kunci API dulu', false);
    return respond(c, `${use_default_config ? MODEL : model} siap. Toko contoh tidak menghubungi model sungguhan.`);
  });
  api.post('/ai-settings/test-primary-mcp', async (c) => {
    const error = isAddress((await bodyOf(c)).primary_mcp_url) ? '' : 'URL MCP utama belum benar';
    // The result is stored, so the settings sent back below already show it. An empty `error`
    // means success, and clears the message of an earlier failure.
    keep(ownOf(c), {
      primary_mcp_last_health_status: error ? 'unhealthy' : 'healthy',
      primary_mcp_last_tools_count: error ? 0 : Object.keys(TOOLS).length,
      primary_mcp_last_health_checked_at: new Date().toISOString(),
      primary_mcp_last_health_error: error,
    });
    return respond(c, error, !error);
  });

  api.post('/ai-settings/external-mcps', async (c) => {
    const shopRow = ownOf(c);
    const body = await bodyOf(c);
    if (!String(body.name ?? '').trim() || !isAddress(body.url)) throw invalid('Nama dan URL wajib diisi dengan benar');
    // The server being edited is left out of the comparison, or saving it with an unchanged slug
    // would be refused. Other shops may use the same slug.
    if (body.slug && serversOf(shopRow).some(({ id, slug }) => slug === body.slug && id !== body.id))
      throw new Refusal(200, 'SLUG_TAKEN', 'Slug ini sudah dipakai');
    // Both checks must come before this, because a server without an id is added as a bare row
    // first and filled in afterwards. A refused request therefore leaves no empty row.
    store.change(
      body.id ? shop.rowFor(shopRow, 'ai-servers', body.id) : store.add('ai-servers', { shop_id: shopRow.id }),
      changesIn(body),
    );
    return respond(c);
  });
  api.delete('/ai-settings/external-mcps/:id', (c) => {
    // `rowFor` looks up the server together with the caller's shop, and its id is what gets
    // dropped.
    store.drop('ai-servers', shop.rowFor(ownOf(c), 'ai-servers', c.req.param('id')).id);
    return respond(c);
  });
};
