/*
 * Adds the sample customers of each shop with birth dates, referral codes and some consents, then
 * registers the customer routes. Hono runs handlers in the order of registration, so the list and
 * delete handlers must come before `resource`. The list handler answers by itself and adds each
 * customer's standing, while the delete handler checks the role and passes the request on.
 * Consents are listed from the latest to the oldest.
 */
import type { Context } from 'hono';
import { CUSTOMERS } from '../../data/people';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { resource } from '../../resource';
import { CREW, type Domain, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { rankedCustomers } from './standing';

/**
 * Shared by the samples and by customers created through `resource`, so both start with the same
 * fields.
 */
export const NEW_CUSTOMER = {
  status: 1,
  points: 0,
  profile_picture: null,
  membership_id: null,
  location_village_id: null,
  wa_marketing_opt_out: 0,
};

/**
 * Other characters are removed before the cut: "Jo Example" with id 7 becomes JOEX107. Short names
 * give fewer letters, and the id keeps codes within the table distinct.
 */
const referralCodeOf = ({ id, fullname }: Row) =>
  `${fullname
    .replace(/[^a-z]/gi, '')
    .slice(0, 4)
    .toUpperCase()}${100 + id}`;

function addConsents(store: Store, { id: customer_id, shop_id }: Row, i: number) {
  const given = { shop_id, customer_id, source: 'REGISTER', ip: `203.0.113.${10 + i}`, accepted_at: hoursAgo(2400 + i * 31) };
  store.add('customer-consents', { ...given, kind: 'TERMS', version: '1.0' });
  store.add('customer-consents', { ...given, kind: 'PRIVACY', version: '1.0' });
  // The caller passes even positions only, so this selects every second customer with consents.
  // The fields after the spread replace the source, address and time of registration.
  if (i % 4 === 0)
    store.add('customer-consents', {
      ...given,
      kind: 'MARKETING',
      version: null,
      source: 'CHECKOUT',
      ip: null,
      accepted_at: hoursAgo(300),
    });
}

export const customers: Domain = (shop) => {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops'))
    for (const [i, person] of CUSTOMERS.entries()) {
      // Position 3 gives 1981-04-13. The day stays between 10 and 27, so it has two digits and
      // exists in every month.
      const birth_date = `${1978 + i}-${String(((i * 5) % 12) + 1).padStart(2, '0')}-${10 + (i % 18)}`;
      const wa_marketing_opt_out = i % 7 === 4 ? 1 : 0;
      const customer = store.add('customers', {
        ...NEW_CUSTOMER,
        ...person,
        shop_id: shopRow.id,
        birth_date,
        wa_marketing_opt_out,
      });
      // The code contains the id, which exists only after `add`. Setting it here relies on `add`
      // returning the stored row.
      customer.referral_code = referralCodeOf(customer);
      // Every second customer has signed up online and given consent. The guests of a restaurant never sign up online.
      if (shopRow.shop_type !== 'FNB' && i % 2 === 0) addConsents(store, customer, i);
    }

  const managed = (c: Context) => shop.callerBut(c, CREW, 'Hanya pemilik dan admin yang boleh melakukan ini').shop;

  const search = ['fullname', 'phone', 'email'];
  api.get('/customers', (c) => {
    const { customers, standingOf } = rankedCustomers(store, shop.caller(c).shop);
    const { data, metadata } = listRows(store, 'customers', customers, new URL(c.req.url).searchParams, search);
    // Standings are joined to the rows of the requested page only, and `orders` is left out of the
    // response.
    const rows = data.map((customer) => {
      const { orders, ...figures } = standingOf(customer);
      return { ...customer, ...figures };
    });
    return c.json(ok(rows, { metadata }));
  });
  api.delete('/customers/:id{[0-9]+}', (c, next) => {
    // Called for its refusal alone. `next` then hands the request to the delete route of
    // `resource`.
    managed(c);
    return next();
  });
  resource(shop, 'customers', {
    search,
    links: { memberships: one('memberships', 'membership_id') },
    defaults: NEW_CUSTOMER,
    check: ({ fullname }) => {
      if (!String(fullname ?? '').trim()) throw new Refusal(422, 'VALIDATION', 'Nama pelanggan harus diisi');
    },
    // An existing code is kept, so a new name does not change a code that was already shared.
    derive: (customer) => ({ referral_code: customer.referral_code ?? referralCodeOf(customer) }),
  });

  api.get('/customer-consents', (c) => {
    const query = new URL(c.req.url).searchParams;
    // `set` replaces any value the client sent for this parameter.
    query.set('orderByDesc', 'accepted_at');
    const { data, metadata } = listRows(
      store,
      'customer-consents',
      store.live('customer-consents', 'shop_id', managed(c).id),
      query,
    );
    return c.json(ok(data, { meta: { total: metadata.item_total } }));
  });
};
