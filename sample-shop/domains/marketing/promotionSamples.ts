/*
 * Fills shop 1 with sample campaigns, links, posts, a template and a social account. The rows
 * build on each other: links need a campaign, and tracked posts need a link. Times are relative to
 * start-up, so the samples stay recent whenever the program starts.
 */
import { hoursAgo } from '../../data/times';
import type { Domain } from '../../shop';
import type { Row } from '../../store';
import { ACCOUNTS, addLink, CAMPAIGNS, LINKS, POSTS, TEMPLATES } from './marketingBook';

const STORE = 'https://melati.korvanta.shop';

/** Returns a time on the day that is `days` from today. */
const at = (days: number, clock: string) => `${hoursAgo(-7 - days * 24).slice(0, 10)}T${clock}`;

const TOPICS = [
  'Stok baru minggu ini',
  'Kata pelanggan kami',
  'Di balik layar toko',
  'Tips belanja hemat',
  'Paling laris',
  'Gratis ongkir',
];
const CHANNELS = ['instagram', 'whatsapp', 'facebook', 'tiktok'];

/** The campaigns and posts of Toko Melati. The other shops have none. */
export const promotionSamples: Domain = ({ store }) => {
  const add = (table: string, row: object) => store.add(table, { shop_id: 1, ...row });
  // The extra columns come last and win, so a campaign can replace the default target type.
  const campaign = (name: string, status: string, objective: string, channels: string[], more: object) =>
    add(CAMPAIGNS, {
      name,
      status,
      objective,
      channels,
      target_type: 'shop_page',
      cta_type: 'shop_now',
      budget_currency: 'IDR',
      ...more,
    });
  // Derives the other counts from the clicks, so that they stay plausible together. 342 clicks
  // give 42 carts, 13 orders and a revenue of 1,137,500.
  const link = (of: Row, channel: string, path: string, clicks: number, tags = { source: 'social', medium: 'organic' }) => {
    const orders = Math.floor(clicks / 25);
    const counts = { clicks_count: clicks, carts: Math.floor(clicks / 8), orders, revenue: orders * 87_500 };
    // Passing the counts as fields works because addLink lets fields replace its zero counts.
    return addLink(store, of, { channel, target_url: `${STORE}/${path}`, ...tags, ...counts });
  };
  const post = (headline: string, status: string, channel: string, more: object) =>
    add(POSTS, {
      headline,
      status,
      channel,
      caption: `${headline} di Toko Melati. Yuk mampir, atau pesan dari rumah!`,
      cta: 'Pesan sekarang',
      hashtags: channel === 'whatsapp' ? [] : ['#TokoMelati', '#promo'],
      ...more,
    });
  // Takes the campaign from the link, so a post can't point to a link of one campaign and name
  // another.
  const through = (tracked: Row) => ({ campaign_id: tracked.campaign_id, marketing_link_id: tracked.id });

  const opening = campaign('Buka Toko Online', 'completed', 'awareness', ['facebook', 'tiktok'], { spent_amount: 400_000 });
  campaign('Hampers Hari Raya', 'draft', 'engagement', ['instagram'], { target_type: 'catalog' });
  const weekend = campaign('Promo Akhir Pekan', 'active', 'traffic', ['instagram'], { notes: 'Dua gaya caption diuji di feed' });
  // Began five days ago and ends in nine, so it is running at start-up, whatever the date.
  const payday = campaign('Promo Gajian', 'active', 'sales', ['instagram', 'whatsapp'], {
    target_type: 'product',
    target_id: 1,
    notes: 'Reel Instagram dan pesan WhatsApp ke pelanggan setia',
    start_date: `${at(-5, '08:00')}:00+07:00`,
    end_date: `${at(9, '23:59')}:59+07:00`,
    budget_daily_amount: 50_000,
    total_budget_amount: 750_000,
    spent_amount: 250_000,
  });

  // One link for each channel in CHANNELS. The loop below depends on this to find a link by its
  // channel.
  link(opening, 'facebook', 'katalog', 214);
  link(opening, 'tiktok', 'katalog', 96);
  link(payday, 'whatsapp', 'promo', 342, { source: 'whatsapp', medium: 'chat' });
  link(payday, 'instagram', 'promo', 1187);

  const links = store.rows(LINKS);
  // Counts down so that the oldest post is added first, because lists show rows in reverse order
  // of adding. The posts lie 60 hours apart: the first went out 50 days ago, the last two and a
  // half.
  for (let i = 20; i > 0; i--) {
    const channel = CHANNELS[i % CHANNELS.length];
    // The four newest posts cover the four channels once each and get a link. The older ones get
    // false, which adds nothing when it is spread below.
    const tracked = i <= CHANNELS.length && links.find((one) => one.channel === channel);
    const when = { created_at: hoursAgo(i * 60 + 5), published_at: hoursAgo(i * 60) };
    post(TOPICS[i % TOPICS.length], 'posted', channel, { ...when, ...(tracked && through(tracked)) });
  }

  // Two drafts for the same campaign and channel. Each has its own link, so their clicks are
  // counted apart, and the medium, ab_a or ab_b, tells them apart in the target address.
  for (const [letter, clicks, caption] of [
    ['A', 64, 'Kabar baik nih 😍 Akhir pekan ini belanja lebih hemat.'],
    ['B', 109, '⏰ TERBATAS! Harga akhir pekan hanya sampai Minggu.'],
  ] as const) {
    const tracked = link(weekend, 'instagram', 'akhir-pekan', clicks, {
      source: 'ab-test',
      medium: `ab_${letter.toLowerCase()}`,
    });
    // The caption given here replaces the standard one, since post spreads the extra columns last.
    post(`Variant ${letter}`, 'draft', 'instagram', { caption, ...through(tracked) });
  }

  post('Ide hampers', 'draft', 'tiktok', {});
  // Days count from today, so -2 gives a post that is still marked as scheduled although its time
  // has passed.
  for (const [headline, channel, days, clock] of [
    ['Hari terakhir promo gajian', 'instagram', 8, '09:00'],
    ['Bongkar paket pesanan', 'tiktok', 3, '19:00'],
    ['Pengingat untuk pelanggan', 'whatsapp', -2, '10:00'],
    ['Diskon gajian dimulai', 'instagram', 0, '19:30'],
  ] as const)
    post(headline, 'scheduled', channel, { campaign_id: payday.id, scheduled_at: `${at(days, clock)}:00+07:00` });

  add(TEMPLATES, {
    name: 'Promo bulanan',
    objective: 'sales',
    target_type: 'coupon',
    channels: ['instagram', 'whatsapp'],
    notes: 'Kupon tiga hari menjelang tanggal gajian',
    usage_count: 3,
  });
  add(ACCOUNTS, {
    platform: 'instagram',
    account_label: '@tokomelati',
    publish_mode: 'manual',
    scopes: ['instagram_content_publish', 'pages_show_list'],
    access_token: 'sample-token',
  });
};
