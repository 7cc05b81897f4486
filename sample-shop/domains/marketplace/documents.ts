/*
 * Registers the routes with which the shop's owner lists the documents of sellers, opens them
 * through short-lived links, approves, rejects or deletes them, and verifies or unverifies a
 * seller. Except for opening a link, every route goes through `ownedShop`, which refuses staff
 * members. Decisions rest on the state that `shownDocument` and `verificationOf` derive, and not
 * on the stored row alone. Approving documents does not verify a seller here: that takes a
 * separate call, which sets `verified_at`.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { addDays, shopToday } from '@/lib/time/dates';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { ownedShop } from './sellerBook';
import { requestedPage } from './sellers';
import { shownDocument, verificationOf } from './verification';

/**
 * In milliseconds, because it is added to `Date.now()`: 5 * 60,000 = 300,000, which is five
 * minutes.
 */
const LINK_LIFE = 5 * 60_000;

/**
 * Each key is also the last part of a route. A decision can be turned around later, but repeating
 * it fails: `APPROVED` is not in the `from` list of `approve`. A status in neither list, such as
 * `EXPIRED`, cannot be decided at all.
 */
const REVIEWS = {
  approve: { from: ['PENDING', 'REJECTED'], to: 'APPROVED' },
  reject: { from: ['PENDING', 'APPROVED'], to: 'REJECTED' },
};

/** The documents that sellers upload, their review by the owner, and the verification of sellers. */
export const sellerDocuments: Domain = (shop) => {
  const { api, store } = shop;
  // Finds the row only within the owner's shop. The `table` argument lets the seller routes below
  // use the same check.
  const requestedRow = (c: Context, table = 'seller-documents') => shop.rowFor(ownedShop(shop, c), table, c.req.param('id'));

  api.get('/seller-documents', (c) => {
    // Goes through the sellers so that deleted sellers contribute nothing. Without a `status` in
    // the query, each document is compared with its own status, so all of them pass.
    const documents = store
      .where('sellers', 'shop_id', ownedShop(shop, c).id)
      .flatMap((seller) => (seller.deleted_at ? [] : verificationOf(store, seller).documents))
      .filter(({ status }) => status === (c.req.query('status') ?? status));
    return c.json(requestedPage(store, c, documents));
  });

  // The browser that opens the link has no session. The link itself is the permission, and expires after a few minutes.
  api.get('/seller-documents/:id/file', (c) => {
    const link = store.add('document-links', {
      document_id: requestedRow(c).id,
      token: randomUUID(),
      until: Date.now() + LINK_LIFE,
    });
    return c.json(ok({ url: new URL(`/api/document-files/${link.token}`, c.req.url).href }));
  });
  api.get('/document-files/:token', (c) => {
    const [link] = store.where('document-links', 'token', c.req.param('token'));
    // An unknown token and an expired link get the same answer.
    if (!link || link.until < Date.now()) throw new Refusal(404, 'NOT_FOUND', 'Tautan sudah tidak berlaku');
    const { label, doc_key, seller_name, revision } = shownDocument(store, store.find('seller-documents', link.document_id)!);
    return c.text(`Contoh dokumen\n\n${label || doc_key}\n${seller_name}\nRevisi ${revision}`);
  });

  for (const [action, { from, to }] of Object.entries(REVIEWS))
    api.post(`/seller-documents/:id/${action}`, async (c) => {
      const document = requestedRow(c);
      const { revision, note = null } = await bodyOf(c);
      const { status, valid_days, issued_at, expires_at } = shownDocument(store, document);
      // The client sends the revision it was looking at. If the document has been replaced since,
      // the decision was about other content and is refused.
      if (revision !== document.revision) throw new Refusal(409, 'STALE_REVISION', 'Dokumen sudah diganti');
      if (!from.includes(status)) throw new Refusal(409, 'INVALID_STATE', 'Status dokumen sudah berubah');
      if (action === 'reject' && !note) throw invalid('Catatan wajib diisi');
      const start = issued_at ?? shopToday(ownedShop(shop, c).timezone);
      // An existing expiry date wins, also on rejection. Otherwise only an approval sets one: with
      // 30 `valid_days` and no issue date, the document expires 30 days after today in the shop's
      // time zone.
      const until = expires_at ?? (action === 'approve' && valid_days ? addDays(start, valid_days) : null);
      return c.json(ok(shownDocument(store, store.change(document, { status: to, review_note: note, expires_at: until }))));
    });
  api.delete('/seller-documents/:id', (c) => c.json(ok(store.remove(requestedRow(c)))));

  api.get('/sellers/:id/verification', (c) => c.json(ok(verificationOf(store, requestedRow(c, 'sellers')))));
  api.post('/sellers/:id/verify', (c) => {
    const seller = requestedRow(c, 'sellers');
    const { is_verified, has_required_documents, documents, missing } = verificationOf(store, seller);
    // An expired required document has its own refusal, which comes before the general one for
    // incomplete documents, so that the owner also gets the expiry date.
    const expired = documents.find(({ required, status }) => required && status === 'EXPIRED');
    if (is_verified) throw new Refusal(409, 'ALREADY_VERIFIED', 'Penjual sudah terverifikasi');
    if (!has_required_documents) throw new Refusal(409, 'NO_REQUIRED_DOCUMENTS', 'Toko belum meminta dokumen');
    if (expired) throw new Refusal(409, 'DOCUMENT_EXPIRED', 'Dokumen kedaluwarsa', { expires_at: expired.expires_at });
    if (missing.length > 0) throw new Refusal(409, 'DOCUMENTS_INCOMPLETE', 'Dokumen wajib belum lengkap');
    return c.json(ok(verificationOf(store, store.change(seller, { verified_at: new Date().toISOString() }))));
  });
  api.post('/sellers/:id/unverify', (c) => {
    const seller = requestedRow(c, 'sellers');
    // Tests the stored `verified_at` and not the derived `is_verified`, so a stored time can be
    // cleared whatever the documents look like now.
    if (!seller.verified_at) throw new Refusal(409, 'NOT_VERIFIED', 'Penjual belum terverifikasi');
    return c.json(ok(verificationOf(store, store.change(seller, { verified_at: null }))));
  });
};
