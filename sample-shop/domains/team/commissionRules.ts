/*
 * Stores the commission rules of each shop and the overrides of single staff members, and serves
 * them to managers. Both kinds share one table, where a `staff_id` of null marks the rules of the
 * shop. A change passes through `checked` and then `keep`, which books the paid sales under the
 * old rules before it replaces them.
 */
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { bookCommission, rulesOf } from './commissionBook';
import { managerOf, staffNamed, staffOf } from './manager';

const NO_RULES = { default: null, categories: [] };

function checkValue(value: unknown, most: number) {
  if (typeof value !== 'number' || value < 0 || value > most) throw new Refusal(422, 'INVALID_VALUE', 'Nilai komisi tidak valid');
}

export const commissionRules: Domain = (shop) => {
  const { api, store } = shop;
  for (const { id } of store.rows('shops'))
    store.add('commission-rules', {
      shop_id: id,
      staff_id: null,
      enabled: true,
      ...NO_RULES,
      default: { type: 'PERCENT', value: 2 },
    });
  const [rina] = store.where('users', 'staff_username', 'rina');
  store.add('commission-rules', {
    shop_id: rina.shop_id,
    staff_id: rina.id,
    ...NO_RULES,
    default: { type: 'PERCENT', value: 2.5 },
  });

  // Builds new objects from the known fields, so that nothing else in the body reaches the store.
  // Categories must belong to this shop and accept percentages only, which is why their stored
  // rules have no `type`. A missing `default` becomes null.
  function checked(shopRow: Row, body: Record<string, unknown>) {
    const rule = (body.default ?? null) as Row | null;
    if (rule && !['PERCENT', 'FLAT'].includes(rule.type)) throw new Refusal(422, 'INVALID_TYPE', 'Jenis komisi tidak dikenal');
    if (rule) checkValue(rule.value, rule.type === 'PERCENT' ? 100 : Number.MAX_SAFE_INTEGER);
    const categories = ((body.categories ?? []) as Row[]).map(({ category_id, type = 'PERCENT', value }) => {
      if (store.find('product-categories', category_id)?.shop_id !== shopRow.id)
        throw new Refusal(422, 'INVALID_CATEGORY', 'Kategori tidak ditemukan');
      if (type !== 'PERCENT') throw new Refusal(422, 'CATEGORY_RULE_MUST_BE_PERCENT', 'Aturan kategori harus persen');
      checkValue(value, 100);
      return { category_id, value };
    });
    return { default: rule && { type: rule.type, value: rule.value }, categories };
  }

  function keep(shopRow: Row, staff_id: number | null, rules: Record<string, unknown>) {
    // Must run before the change. A sale paid under 2 percent would otherwise be booked at the new
    // rate if nobody had opened a report in between.
    bookCommission(store, shopRow);
    store.change(rulesOf(store, shopRow, staff_id) ?? store.add('commission-rules', { shop_id: shopRow.id, staff_id }), rules);
  }

  const shownRules = (rules?: Row) => ({
    default: rules?.default ?? null,
    categories: (rules?.categories ?? []).map((rule: Row) => ({
      ...rule,
      category_name: store.find('product-categories', rule.category_id)?.product_category_name,
    })),
  });

  // Staff whose override has been emptied still have a row, but the filter leaves them out, since
  // the rules of the shop apply to them again.
  function settingsOf(shopRow: Row) {
    const staff_overrides = staffOf(store, shopRow)
      .map(({ id, staff_name, staff_role }) => ({
        staff_id: id,
        staff_name,
        staff_role,
        ...shownRules(rulesOf(store, shopRow, id)),
      }))
      .filter((entry) => entry.default || entry.categories.length > 0);
    const rules = rulesOf(store, shopRow);
    return ok({ enabled: !!rules?.enabled, ...shownRules(rules), staff_overrides });
  }

  api.get('/staff-commission/settings', (c) => c.json(settingsOf(managerOf(shop, c).shop)));
  api.put('/staff-commission/settings', async (c) => {
    const shopRow = managerOf(shop, c).shop;
    const body = await bodyOf(c);
    // `checked` runs before `keep` starts, so a refused body neither books nor changes anything. A
    // body without `enabled` switches commission off.
    keep(shopRow, null, { enabled: !!body.enabled, ...checked(shopRow, body) });
    return c.json(settingsOf(shopRow));
  });
  api.put('/staff-commission/staff/:id', async (c) => {
    const shopRow = managerOf(shop, c).shop;
    keep(shopRow, staffNamed(store, shopRow, c.req.param('id')).id, checked(shopRow, await bodyOf(c)));
    return c.json(settingsOf(shopRow));
  });
};
