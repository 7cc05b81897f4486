/*
 * Pins down the rules for link addresses, campaign payloads, the agenda counts and the marking of
 * posts as posted. The tests call the functions directly with small records and render nothing.
 * The campaign tests follow one path: a stored campaign becomes form values, and the form values
 * become the payload.
 */
import { appEnv } from '@/core/config/appEnv';
import { agendaOf } from '../agenda';
import { buildUtmUrl, linkUrl } from '../links/linkUrls';
import { postedAt, postPayload } from '../posts';
import { buildCampaignPayload, campaignValues, copyCampaign, storedPayload } from './campaigns/campaignRules';

// A full address is kept as it is, even with an upper-case scheme, and wins over the slug. A
// relative path is trimmed and joined to the base address with or without its leading slash, and a
// blank one falls back to the slug under `m/`.
test.each([
  [{ short_url: 'HTTPS://s.id/a', slug: 'b' }, 'HTTPS://s.id/a'],
  [{ short_url: ' /m/abc ' }, `${appEnv.baseApiUrl}m/abc`],
  [{ short_url: 'm/abc' }, `${appEnv.baseApiUrl}m/abc`],
  [{ short_url: ' ', slug: 'abc' }, `${appEnv.baseApiUrl}m/abc`],
])('the public URL of %j is right', (link, url) => expect(linkUrl(link)).toBe(url));

// A blank tag leaves an existing one alone, so `utm_source=y` survives, while a filled tag
// replaces it, so `utm_medium=x` becomes `chat`. A campaign name with no Latin letters or digits
// still adds its tag, with an empty value. A target without a host comes back trimmed and
// untagged.
test.each([
  ['a.id/x', { source: 'My Feed', campaign: 'Lebaran 2026!' }, 'https://a.id/x?utm_source=my-feed&utm_campaign=lebaran-2026'],
  ['http://a.id/?utm_medium=x&utm_source=y', { source: ' ', medium: 'chat' }, 'http://a.id/?utm_medium=chat&utm_source=y'],
  ['a.id', { campaign: '促销' }, 'https://a.id/?utm_campaign='],
  [' https:// ', { source: 'a' }, 'https://'],
  ['  ', { source: 'a' }, ''],
])('the URL %s gets its tracking tags', (target, tags, url) => expect(buildUtmUrl(target, tags)).toBe(url));

describe('a stored campaign', () => {
  const campaign = {
    id: 1,
    name: 'Gajian',
    target_type: 'blog',
    cta_type: 'chat_us',
    channels_json: ['tiktok'],
    start_date: '2026-09-05T03:00:00Z',
    end_date: '2026-09-12T23:59:59+07:00',
    budget: { daily_amount: '15000.00', total_amount: '12.50', spent_amount: 0 },
  };

  // The form shows less than is stored: the start loses its seconds and zone, and a spent amount
  // of 0 appears as an empty field. The payload must still carry the full start and the 0, or
  // saving an untouched form would alter the campaign.
  test('is sent back unchanged if the form was not edited', () => {
    expect(campaignValues(campaign)).toMatchObject({ start: '2026-09-05T03:00', daily: '15000', spent: '' });
    expect(buildCampaignPayload(campaignValues(campaign))).toEqual(storedPayload(campaign));
    expect(storedPayload(campaign)).toMatchObject({
      start_date: campaign.start_date,
      budget_daily_amount: 15000,
      spent_amount: 0,
    });
  });

  // The form preselects values that the record lacks, and saving stores what the user saw. Missing
  // channels become `instagram`, but an empty list is a choice of its own and stays empty.
  test('is saved with the choices that the form shows, even if they were not stored before', () => {
    const incomplete = { id: 1, name: 'Gajian' };
    expect(storedPayload(incomplete).cta_type).toBeNull();
    const chosen = { target_type: 'product', cta_type: 'shop_now', channels: ['instagram'] };
    expect(buildCampaignPayload(campaignValues(incomplete))).toMatchObject(chosen);
    expect(buildCampaignPayload(campaignValues({ ...incomplete, channels: [] })).channels).toEqual([]);
  });

  // A cleared field must reach the payload as null rather than fall back to the stored value, as
  // the end date and the daily amount show.
  test('is saved with the typed values', () => {
    const typed = { ...campaignValues(campaign), start: '2026-09-06T10:00', end: '', daily: '', targetId: '007' };
    expect(buildCampaignPayload(typed)).toMatchObject({
      start_date: '2026-09-06T10:00',
      end_date: null,
      budget_daily_amount: null,
      target_id: 7,
    });
  });

  test('is copied as a draft, without its dates and without the amount spent', () =>
    expect(
      buildCampaignPayload(campaignValues(copyCampaign({ ...campaign, status: 'active', budget: { spent_amount: 300_000 } }))),
    ).toMatchObject({
      name: 'Gajian (copy)',
      status: 'draft',
      start_date: null,
      spent_amount: null,
      channels: ['tiktok'],
    }));
});

// The expected counts fit a clock at UTC+7, where 17:10Z on the 4th is already 00:10 on the 5th
// and so due today. The 23:30 entry has no zone and is overdue. "soon" adds to the scheduled count
// only, while the null time and the posted entry are left out altogether.
test('waiting posts are counted by the date of the phone', () => {
  const times = ['2026-09-04T23:30', '2026-09-04T17:10:00Z', '2026-09-06T00:00:00+07:00', 'soon', null];
  const posts = [...times.map((scheduled_at, id) => ({ id, scheduled_at })), { id: 9, status: 'Posted', scheduled_at: times[0] }];
  expect(agendaOf(posts, '2026-09-05').counts).toEqual({ scheduledCount: 4, dueToday: 1, overdue: 1 });
});

// The empty `hashtags` list falls back to the text, which is split at any run of spaces.
// `postedAt` is spread last, so its time replaces the one from `postPayload`, and a time of 0
// gives the 1970 date.
test('marking a post as published keeps its times and hashtags', () => {
  const post = { id: 1, hashtags: [], hashtags_text: '#a  b', scheduled_at: '2026-09-05T10:00' };
  expect({ ...postPayload(post), ...postedAt(post, 0) }).toMatchObject({
    hashtags: ['#a', 'b'],
    scheduled_at: post.scheduled_at,
    published_at: '1970-01-01T00:00:00.000Z',
  });
  // A post that already has a publishing time keeps it, so marking it again does not move the
  // date.
  expect(postedAt({ published_at: '2026-01-01' }, 0).published_at).toBe('2026-01-01');
});
