/*
 * Serves campaigns, tracked links, templates and the overview figures under /marketing. A request
 * finds the caller's shop, picks known columns from the body, writes a row to the shared store and
 * answers with a reshaped copy of it. Clicks, carts, orders and revenue are kept on the link rows,
 * and the metrics are summed from those at each request, so no stored total has to be kept in
 * step. Campaigns and templates share the set-up columns, which is how one can be built from the
 * other.
 */
import { sumOf } from '@/lib/numbers/number';
import { badRequest, bodyOf, type Domain, ok } from '../../shop';
import type { Row } from '../../store';
import {
  addLink,
  addressOf,
  CAMPAIGNS,
  checkTimes,
  eventsOf,
  fieldsOf,
  LINKS,
  ownRows,
  POSTS,
  shortUrl,
  TEMPLATES,
} from './marketingBook';

const SET_UP = ['name', 'objective', 'target_type', 'target_id', 'cta_type', 'notes', 'channels'];
const BUDGET = ['budget_daily_amount', 'total_budget_amount', 'spent_amount', 'budget_currency'];

/**
 * Throws before a row is written. Columns missing from the body come back as null, so a PUT
 * replaces the whole set: leaving out total_budget_amount clears it.
 */
function campaignFields(body: Record<string, unknown>) {
  if (!String(body.name ?? '').trim()) throw badRequest('Campaign name is required');
  checkTimes(body.start_date, body.end_date);
  return fieldsOf(body, [...SET_UP, 'status', 'start_date', 'end_date', ...BUDGET]);
}

/**
 * The URL is checked with the scheme that addressOf adds, but it is stored as sent. A target such
 * as "toko.example/promo" passes here, and followLink has to add the scheme again.
 */
function linkFields(body: Record<string, unknown>) {
  if (!body.target_url || !URL.canParse(addressOf(String(body.target_url)))) throw badRequest('Invalid target URL');
  return fieldsOf(body, ['target_url', 'channel', 'source', 'medium']);
}

/**
 * Amounts leave as text with two decimals: 50000 becomes "50000.00". Null stays null, so an unset
 * budget differs from a budget of zero.
 */
const decimal = (amount: unknown) => (amount == null ? null : Number(amount).toFixed(2));
/**
 * Takes the order figures out of the link. Clients get them through the campaign metrics, the
 * overview and the posts instead.
 */
const shownLink = ({ carts, orders, revenue, ...link }: Row) => ({ ...link, short_url: shortUrl(link) });

export const campaigns: Domain = (shop) => {
  const { store } = shop;
  const api = shop.api.basePath('/marketing');
  const linksOf = (campaign: Row) => store.rows(LINKS).filter((link) => link.campaign_id === campaign.id);

  // Moves the flat budget columns into a nested object. The request bodies use the flat names, so
  // a response can't be sent back unchanged as an update.
  function shownCampaign(campaign: Row) {
    const { budget_daily_amount: daily, total_budget_amount: total, spent_amount: spent, budget_currency, ...rest } = campaign;
    const links = linksOf(campaign);
    return {
      ...rest,
      budget: {
        daily_amount: decimal(daily),
        total_amount: decimal(total),
        spent_amount: decimal(spent),
        currency: budget_currency,
      },
      metrics: { total_links: links.length, total_clicks: sumOf(links, 'clicks_count'), events: eventsOf(links) },
    };
  }

  /** Deletes a row, and sets the columns that refer to this row to null. */
  function drop(table: string, row: Row, column: string) {
    // A row that lacks the column holds undefined there and is left alone, so one loop serves all
    // three pointer columns. The links and posts themselves stay: only their pointer is cleared.
    for (const other of [...store.rows(LINKS), ...store.rows(POSTS)])
      if (other[column] === row.id) store.change(other, { [column]: null });
    store.drop(table, row.id);
    return ok(null);
  }

  api.get('/overview', (c) => {
    const shopRow = shop.caller(c).shop;
    const links = ownRows(store, LINKS, shopRow);
    // The Set leaves one entry per channel, in the order of the newest link. The later sort by
    // clicks keeps that order between channels with equal clicks.
    const channels = [...new Set(links.map((link) => link.channel))].map((channel) => {
      const alike = links.filter((link) => link.channel === channel);
      return { channel, total_links: alike.length, total_clicks: sumOf(alike, 'clicks_count') };
    });
    return c.json(
      ok({
        kpis: {
          active_campaigns: ownRows(store, CAMPAIGNS, shopRow).filter(({ status }) => status === 'active').length,
          total_clicks: sumOf(links, 'clicks_count'),
        },
        channels: channels.sort((a, b) => b.total_clicks - a.total_clicks),
        events: {
          add_to_cart: { total: sumOf(links, 'carts'), revenue_amount: 0 },
          order_created: { total: sumOf(links, 'orders'), revenue_amount: sumOf(links, 'revenue') },
        },
      }),
    );
  });

  api.get('/campaigns', (c) => c.json(ok(ownRows(store, CAMPAIGNS, shop.caller(c).shop).map(shownCampaign))));
  // The columns come from a fixed list without shop_id, so a shop_id in the body can't replace the
  // caller's shop.
  api.post('/campaigns', async (c) =>
    c.json(ok(shownCampaign(store.add(CAMPAIGNS, { shop_id: shop.caller(c).shop.id, ...campaignFields(await bodyOf(c)) })))),
  );
  api.put('/campaigns/:id', async (c) => {
    const campaign = shop.rowFor(shop.caller(c).shop, CAMPAIGNS, c.req.param('id'));
    return c.json(ok(shownCampaign(store.change(campaign, campaignFields(await bodyOf(c))))));
  });
  api.delete('/campaigns/:id', (c) =>
    c.json(drop(CAMPAIGNS, shop.rowFor(shop.caller(c).shop, CAMPAIGNS, c.req.param('id')), 'campaign_id')),
  );

  api.get('/links', (c) => c.json(ok(ownRows(store, LINKS, shop.caller(c).shop).map(shownLink))));
  api.post('/campaigns/:id/links', async (c) => {
    const campaign = shop.rowFor(shop.caller(c).shop, CAMPAIGNS, c.req.param('id'));
    return c.json(ok(shownLink(addLink(store, campaign, linkFields(await bodyOf(c))))));
  });
  api.put('/links/:id', async (c) => {
    const link = shop.rowFor(shop.caller(c).shop, LINKS, c.req.param('id'));
    return c.json(ok(shownLink(store.change(link, linkFields(await bodyOf(c))))));
  });
  api.delete('/links/:id', (c) =>
    c.json(drop(LINKS, shop.rowFor(shop.caller(c).shop, LINKS, c.req.param('id')), 'marketing_link_id')),
  );

  // Copies the set-up columns and nothing else, so status, dates and budget of a campaign don't
  // reach the template. The count starts at zero, even for a copy of an often used campaign.
  const addTemplate = (shopRow: Row, from: Record<string, unknown>) =>
    ok(store.add(TEMPLATES, { shop_id: shopRow.id, ...fieldsOf(from, SET_UP), usage_count: 0 }));

  api.get('/templates', (c) => c.json(ok(ownRows(store, TEMPLATES, shop.caller(c).shop))));
  // Goes through campaignFields for its checks: a name is required here too, and unreadable dates
  // are refused although the template doesn't keep them.
  api.post('/templates', async (c) => c.json(addTemplate(shop.caller(c).shop, campaignFields(await bodyOf(c)))));
  api.post('/campaigns/:id/template', async (c) => {
    const shopRow = shop.caller(c).shop;
    const campaign = shop.rowFor(shopRow, CAMPAIGNS, c.req.param('id'));
    // The name in the request wins. Without one, or with an empty one, the template takes the name
    // of the campaign.
    return c.json(addTemplate(shopRow, { ...campaign, name: (await bodyOf(c)).name || campaign.name }));
  });
  api.post('/templates/:id/use', async (c) => {
    const template = shop.rowFor(shop.caller(c).shop, TEMPLATES, c.req.param('id'));
    const name = (await bodyOf(c)).name || template.name;
    store.change(template, { usage_count: template.usage_count + 1 });
    // campaignFields picks from the merged row, so the id and usage_count of the template aren't
    // carried over. The new campaign is a draft in IDR, and its dates and amounts are null because
    // a template has none.
    const fields = campaignFields({ ...template, name, status: 'draft', budget_currency: 'IDR' });
    return c.json(ok(shownCampaign(store.add(CAMPAIGNS, { shop_id: template.shop_id, ...fields }))));
  });
  api.delete('/templates/:id', (c) =>
    c.json(drop(TEMPLATES, shop.rowFor(shop.caller(c).shop, TEMPLATES, c.req.param('id')), 'template_id')),
  );
};
