/*
 * Lets a shop register its own domains and takes each through its states. A new domain starts as
 * verifying, the verify call makes it active with its certificate still being issued, and
 * refresh-ssl marks the certificate as issued. Only an active domain can have its certificate
 * refreshed or become the primary one. Routes with an id look the row up among the caller's shop
 * first.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

/**
 * Needs 4 to 253 characters, at least one dot, and an ending of two or more letters. Parts may
 * hold hyphens but not start or end with one: toko-1.example passes, -toko.example doesn't.
 * Capitals fail, so the name must be in lower case before the test.
 */
const HOST_NAME = /^(?=.{4,253}$)([a-z\d]([a-z\d-]*[a-z\d])?\.)+[a-z]{2,}$/;

/**
 * Replaces the bare token with the DNS records to set. A name of two parts, such as toko.example,
 * also gets an A record; pesan.toko.example has three parts and doesn't.
 */
const withDns = ({ token, ...row }: Row) => ({
  ...row,
  dns: {
    cname: { host: row.domain, value: 'stores.korvanta.test' },
    txt: { host: `_korvanta.${row.domain}`, value: `korvanta-verify=${token}` },
    ...(row.domain.split('.').length === 2 && { a: { host: '@', value: '203.0.113.10' } }),
  },
});

/** No real DNS is checked: a domain is verified at the first check. */
export const customDomains: Domain = (shop) => {
  const { api, store } = shop;
  const add = (shop_id: number, domain: string) =>
    store.add('custom-domains', {
      shop_id,
      domain,
      token: randomUUID().slice(0, 8),
      status: 'verifying',
      ssl_status: 'none',
      verified_at: null,
      is_primary: false,
    });
  store.change(add(2, 'pesan.kenanga.example'), {
    status: 'active',
    ssl_status: 'issued',
    verified_at: hoursAgo(900),
    is_primary: true,
  });

  const ofCaller = (c: Context) => store.where('custom-domains', 'shop_id', shop.caller(c).shop.id);
  const requestedDomain = (c: Context) => shop.rowFor(shop.caller(c).shop, 'custom-domains', c.req.param('id'));
  function verified(c: Context) {
    const row = requestedDomain(c);
    if (row.status !== 'active') throw new Refusal(422, 'NOT_VERIFIED', 'Verifikasi domain ini dulu');
    return row;
  }

  api.get('/custom-domains', (c) => c.json(ok(ofCaller(c).map(withDns))));

  api.post('/custom-domains', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    // A missing domain becomes the text "undefined", which has no dot and so fails the test below.
    const domain = String((await bodyOf(c)).domain).toLowerCase();
    if (!HOST_NAME.test(domain)) throw invalid('Nama domain tidak valid');
    // Looks through the domains of all shops, because a domain can belong to only one.
    if (store.where('custom-domains', 'domain', domain).length)
      throw new Refusal(409, 'DOMAIN_TAKEN', 'Domain ini sudah dipakai');
    return c.json(ok(withDns(add(shopRow.id, domain))), 201);
  });

  api.post('/custom-domains/:id/verify', (c) => {
    const row = requestedDomain(c);
    // A repeated check leaves an active domain as it is, so its first verification time stays.
    if (row.status !== 'active') store.change(row, { status: 'active', ssl_status: 'issuing', verified_at: hoursAgo(0) });
    return c.json(ok({ txt_ok: true, dns_ok: row.ssl_status === 'issued' }));
  });

  api.post('/custom-domains/:id/refresh-ssl', (c) => c.json(ok(withDns(store.change(verified(c), { ssl_status: 'issued' })))));

  api.post('/custom-domains/:id/primary', (c) => {
    const chosen = verified(c);
    // Clears the flag on the shop's other domains in the same pass, which keeps a single primary.
    // The comparison is by identity, so both lookups must return the same row object.
    for (const row of ofCaller(c)) store.change(row, { is_primary: row === chosen });
    return c.json(ok(withDns(chosen)));
  });

  api.delete('/custom-domains/:id', (c) => {
    store.drop('custom-domains', requestedDomain(c).id);
    return c.json(ok(null));
  });
};
