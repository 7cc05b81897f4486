import { rowsOf } from '@/lib/net/responseBody';
import { num, sumOf } from '@/lib/numbers/number';
import type { MarketingCampaign, MarketingOverview } from '../records';
import { campaignName } from '../records';

const percentOf = (part: number, whole: number) => Math.round((part * 100) / Math.max(1, whole));

/** Adds `percent` to each row: the length of its bar, compared with the row that has the most clicks. */
function withPercent<Row extends { clicks: number }>(rows: Row[]) {
  const mostClicks = Math.max(...rows.map(({ clicks }) => clicks));
  return rows.map((row) => ({ ...row, percent: percentOf(row.clicks, mostClicks) }));
}

export function analyticsOf(overview: MarketingOverview | undefined, campaigns: readonly MarketingCampaign[]) {
  const channels = rowsOf(overview?.channels)
    .map((row) => ({ name: row.channel || 'unknown', clicks: num(row.total_clicks), links: num(row.total_links) }))
    .filter(({ clicks, links }) => clicks > 0 || links > 0);
  const allEvents = Object.entries(overview?.events ?? {});
  const events = allEvents
    .map(([name, event]) => ({ name: name.replaceAll('_', ' '), total: num(event?.total) }))
    .filter(({ total }) => total > 0);
  const eventSum = sumOf(events, 'total');
  const clicked = campaigns
    .map((campaign) => ({ name: campaignName(campaign), clicks: num(campaign.metrics?.total_clicks) }))
    .filter(({ clicks }) => clicks > 0)
    .sort((a, b) => b.clicks - a.clicks);
  return {
    revenue: sumOf(allEvents, ([, event]) => num(event?.revenue_amount)),
    channels: withPercent(channels.slice(0, 6)),
    events: events.map((event) => ({ ...event, percent: percentOf(event.total, eventSum) })),
    campaigns: withPercent(clicked.slice(0, 5)),
  };
}
