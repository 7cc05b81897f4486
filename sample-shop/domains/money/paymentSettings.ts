import type { Context } from 'hono';
import { isRecord } from '@/lib/net/http';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

/** The shop's settings for payment methods. The till uses the same rows. */
export const paymentSettings: Domain = (shop) => {
  const { api, store } = shop;
  store.add('mst-payments', { payment_name: 'Paket Member', code: 'pass', mst_payment_provider_id: null, url: null });

  /** Returns the shop's row for a payment method. Creates the row when it is first needed. */
  function requestedSetting(c: Context): Row {
    const shopRow = shop.caller(c).shop;
    const { id, payment_name, code } = shop.rowFor(shopRow, 'mst-payments', c.req.param('id'));
    if (code === 'pass') throw new Refusal(422, 'PASS_METHOD_RESERVED', 'Metode ini dipakai otomatis dan tidak bisa diubah');
    const blank = {
      shop_id: shopRow.id,
      mst_payment_id: id,
      payment_name,
      code,
      status: 0,
      fee: 0,
      notes: '',
      payment_account: null,
    };
    return (
      store.where('payments', 'shop_id', shopRow.id).find((row) => row.mst_payment_id === id && !row.deleted_at) ??
      store.add('payments', blank)
    );
  }

  api.post('/payments/toggle-activate/:id', (c) => {
    const row = requestedSetting(c);
    return c.json(ok(store.change(row, { status: row.status === 1 ? 0 : 1 })));
  });

  api.post('/payments/update-fee/:id', async (c) => {
    const { fee, notes = '', payment_account } = await bodyOf(c);
    const row = requestedSetting(c);
    if (typeof fee !== 'number' || fee < 0) throw invalid('Biaya tidak valid');
    const sent = isRecord(payment_account) ? payment_account : {};
    // The till prefers `url` to `image_url`, so an old `url` would hide the new picture.
    const picture = sent.image_url || row.payment_account?.image_url ? { url: sent.image_url } : {};
    const account = { ...row.payment_account, ...sent, ...picture };
    const changes = { fee: Math.round(fee), notes, payment_account: Object.values(account).some(Boolean) ? account : null };
    return c.json(ok(store.change(row, changes)));
  });
};
