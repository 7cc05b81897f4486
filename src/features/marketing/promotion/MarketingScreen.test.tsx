/*
 * Drives the whole promotion screen as a user would and then checks both the visible text and the
 * rows in the store of the test shop. Most tests open the page, act through labels, wait for a
 * message and compare the stored rows. Changes made directly to the store stand for another
 * device, while intercepted, lost or held responses stand for a bad network. The order of the
 * steps matters, since many of them depend on which sheet is open or which request is still
 * waiting.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { exportCsv } from '@/platform/files/shareFile';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { MarketingScreen } from './MarketingScreen';

jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn(async () => {}) }));
// These cards are long, and no test here uses them.
jest.mock('./LinkCards', () => ({ LinkCards: () => null }));

/**
 * Reads the store directly and bypasses the app. The tests rely on getting the live row objects: a
 * change to a row is a change on the server, and a row that was kept earlier shows later saves.
 */
const rows = (table: string) => testShop().store.rows(`marketing-${table}`);
/**
 * Relies on new rows being added at the end of the table. It gives undefined for an empty table.
 */
const newest = (table: string) => rows(table).at(-1);
/**
 * Looks the campaign up anew on each call by its exact name, so a copy named "Promo Gajian (copy)"
 * is not picked up.
 */
const paydayCampaign = () => rows('campaigns').find(({ name }) => name === 'Promo Gajian')!;
/**
 * The query becomes part of the path, which lets a test start from a deep link. The second
 * argument signs in another owner, whose shop has no campaigns.
 */
const open = (query = '', as = 'owner@melati.test') => renderScreen(<MarketingScreen />, { path: `/marketing${query}`, as });
/**
 * The campaign id in the URL makes the screen open the details sheet by itself once the campaigns
 * have loaded.
 */
const openPayday = () => open(`?campaign=${paydayCampaign().id}`);
/**
 * Waits for the text and fails if it does not appear in time. It accepts several matches, because
 * the same words can be in a button, a title and a toast.
 */
const see = (text: string | RegExp) => screen.findAllByText(text);

// Guards against a form or status change that rewrites times while converting them. One date is in
// UTC and the other at +09:00, so any conversion to local time and back would change the stored
// string.
test('a campaign that is saved unchanged or only paused keeps its dates and its budget', async () => {
  // Neither time is in the zone of the phone.
  Object.assign(paydayCampaign(), { start_date: '2026-09-04T23:30:00Z', end_date: '2026-09-12T23:59:59+09:00' });
  // updated_at is left out of the comparison, because a save may change it. Every other field must
  // survive, and the new status overrides the old one in the expected object.
  const { updated_at, ...before } = paydayCampaign();
  await openPayday();
  await press('Pause');
  await see('Campaign paused');
  await gone('Mark Completed');
  expect(paydayCampaign()).toMatchObject({ ...before, status: 'paused' });

  await press('Promo Gajian');
  await press('Duplicate');
  await press('Create Campaign');
  await see('Campaign created');
  // The copy drops the start date but keeps the daily budget.
  expect(newest('campaigns')).toMatchObject({ name: 'Promo Gajian (copy)', start_date: null, budget_daily_amount: 50_000 });

  // The word is not in the campaign's name, so the campaign must be found through another of its
  // fields.
  await type('Search Campaigns', 'reel');
  await gone('Hampers Hari Raya');
  await press('Promo Gajian');
  await screen.findByText('Generate Copy');
  await press('Edit');
  await press('Save Changes');
  await see('Campaign updated');
  expect(paydayCampaign()).toMatchObject({ ...before, status: 'paused' });
});

// The screen loads the campaign first and the store changes afterwards, so the app holds old
// values. A save that sent the whole old record back would undo the other device's change.
test('a new status and an edit keep the dates and the budget that another device has set', async () => {
  paydayCampaign().status = 'active';
  await openPayday();
  await screen.findByText('Mark Completed');
  paydayCampaign().end_date = '2027-02-01T10:00';
  await press('Pause');
  await gone('Mark Completed');

  await press('Promo Gajian');
  await screen.findByText('Generate Copy');
  await press('Edit');
  await type('Notes', 'Dua reel');
  // Changes the budget while the edit form is already open, and keeps the row so that the result
  // can be read from it after the save.
  const campaign = Object.assign(paydayCampaign(), { budget_daily_amount: 7_000 });
  await press('Save Changes');
  await see('Campaign updated');
  expect(campaign).toMatchObject({
    notes: 'Dua reel',
    status: 'paused',
    end_date: '2027-02-01T10:00',
    budget_daily_amount: 7_000,
  });
});

// Follows one text through three sheets: the generator, the post log and the link form.
test('a generated text can be saved to the post log, a link can be created from the text, and a refusal shows an error', async () => {
  await openPayday();
  await press('Generate Copy');
  // The spaces around the address must be trimmed. The link created at the end is expected to hold
  // it without them.
  await type('Target URL', ' melati.example/gajian ');
  await press('Generate Copy');
  await press('Save To History');
  await press('Save Log');
  await see('Post log saved');
  expect(newest('posts')).toMatchObject({
    campaign_id: paydayCampaign().id,
    headline: 'Promo Gajian sudah hadir',
    status: 'draft',
  });

  await press('Create Link From Copy');
  await see(/gajian\?utm_source=social&utm_medium=organic&utm_campaign=promo-gajian&utm_content=instagram$/);
  // A blank source must fall back to "social", which the created link is checked for below.
  await type('Source', ' ');
  // The HTTP status is 200 but the body says false. The app has to treat this as a failure and
  // keep the form open for the next attempt.
  const restore = intercept(/\d\/links$/, respondWith(200, { status: false }));
  await press('Create Link');
  await see('Unable to create link');
  restore();
  // Counting first makes it possible to look only at the links added afterwards. The expected
  // array has one element, so a second link would fail the test.
  const count = rows('links').length;
  // The text occurs more than once on the screen; the last match is the confirm button of the
  // form. Both presses follow without a wait, like a quick double tap.
  const confirm = screen.getAllByText('Create Link').at(-1)!;
  fireEvent.press(confirm);
  fireEvent.press(confirm);
  await see('Tracked link created');
  expect(rows('links').slice(count)).toMatchObject([{ target_url: 'melati.example/gajian', source: 'social' }]);
});

// The missing account sends the user from the queue button to the connection form, where saving
// without a label is refused.
test('a post can be queued after its channel has a token, and a later save keeps that token', async () => {
  await open();
  await press(/^Bongkar paket pesanan/);
  await press('Queue for Publishing');
  await press('Save Connection');
  await see('Add an account label or identifier');
  await type('Account Label', '@melati');
  await type('Access Token', ' secret ');
  await press('Save Connection');
  await gone('Save Connection');
  await press('Manage tiktok');
  // The page id is set in the store after the form has been opened. Saving the untouched form must
  // overwrite neither this value nor the token, which was stored without its spaces.
  const account = Object.assign(newest('social-accounts')!, { page_id: 'from another phone' });
  await press('Save Connection');
  await gone('Save Connection');
  expect(account).toMatchObject({ platform: 'tiktok', access_token: 'secret', page_id: 'from another phone' });

  await press(/^Bongkar paket pesanan/);
  await press('Queue for Publishing');
  await press('Queue Post');
  await see('0 clicks · 0 orders · publish queued');
  await gone('Event Breakdown');

  await press('Share CSV');
  await waitFor(() => expect(exportCsv).toHaveBeenCalled());
  // The second argument of exportCsv is the CSV text: one header line plus one line per post, so 3
  // posts give 4 lines. This count holds only while no cell contains a line break and the text
  // does not end with one.
  expect(jest.mocked(exportCsv).mock.calls[0][1].split('\n')).toHaveLength(rows('posts').length + 1);
});

// The server carries out the request, but the app never hears of it. The details must therefore
// show the stored state and not what the app last knew.
test('if the response is lost when a post is queued, the details still show that the post is queued', async () => {
  const account = { platform: 'tiktok', account_label: '@melati', access_token: 'secret' };
  // With an account that has a token already in the store, the queue button leads straight to the
  // queue form.
  testShop().store.add('marketing-social-accounts', { shop_id: 1, ...account });
  testShop().store.add('marketing-posts', { shop_id: 1, headline: 'Teh baru', channel: 'tiktok', status: 'draft', hashtags: [] });
  await open();
  await press(/^Teh baru/);
  await press('Queue for Publishing');
  await type('Media URL', 'https://melati.example/teh.mp4');
  const restore = intercept(/publish$/, loseResponse);
  await press('Queue Post');
  await see(/mungkin sudah tersimpan/);
  restore();
  await press('Batal');
  await see('@melati · queued');
  await press('Queue for Publishing');
  // Opening the form again must show the media address that was stored by the request whose
  // response was lost.
  await screen.findByDisplayValue('https://melati.example/teh.mp4');
});

// The label is typed while instagram is chosen, and the platform changes afterwards. The save must
// update the existing facebook row and keep the typed text, not bring back the old label.
test('text that is typed for one channel is saved for the channel that is chosen last', async () => {
  const facebook = testShop().store.add('marketing-social-accounts', { shop_id: 1, platform: 'facebook', account_label: 'Lama' });
  await open();
  await press(/^(Connect|Manage) instagram$/);
  await type('Account Label', '@melati');
  await press('Platform');
  await press('facebook');
  await press('Save Connection');
  await see('facebook connection saved');
  expect(facebook.account_label).toBe('@melati');
});

// Variant A shows that a later change to an input generates the caption again, and variant B that
// a caption edited last is kept.
test('an A/B test makes a link and a draft for each variant, with the captions as edited', async () => {
  await open();
  await press(/A\/B test/);
  await press('Campaign');
  await press('Hampers Hari Raya');
  await type('Target URL', 'melati.example');
  await type('Product Name', 'Hampers');
  // This text is replaced when the promo label is typed, which is why the caption expected for
  // variant A contains "Diskon" and the short link.
  await type('Caption A', 'Replaced by the next generated text');
  await type('Promo Label', 'Diskon');
  await type('Caption B', 'Menu: melati.example/menu');
  const linkCount = rows('links').length;
  // Patterns are matched against the method and the address together, so this one loses only the
  // response to creating a post, not the one to creating a link.
  const restore = intercept(/POST .*marketing\/posts$/, loseResponse);
  await press('Create Test (2 variants)');
  await see(/mungkin sudah tersimpan/);
  restore();
  await press('Create Test (2 variants)');
  await see('0 total clicks');
  // The second attempt must reuse what the first one already created. Exactly two new links may
  // exist, one per variant, and anything further lands in duplicates.
  const [a, b, ...duplicates] = rows('links').slice(linkCount);
  expect(duplicates).toEqual([]);
  expect([a.medium, b.medium]).toEqual(['ab_a', 'ab_b']);
  // In the pattern, [^]* also matches line breaks, which a dot would not, so the label and the
  // link may be on different lines of the caption.
  expect(rows('posts').slice(-2)).toMatchObject([
    { marketing_link_id: a.id, caption: expect.stringMatching(`🎁 Diskon[^]*👉 http.*/m/${a.slug}`) },
    { marketing_link_id: b.id, caption: 'Menu: melati.example/menu' },
  ]);
});

test('a save closes the keyboard, because text that is typed during the save would be lost', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await open();
  await press('Kampanye baru');
  await type('Campaign Name', 'Menu baru');
  await press('Create Campaign');
  await see('Campaign created');
  expect(dismiss).toHaveBeenCalled();
  dismiss.mockRestore();
});

// The number is turned into international form: 0812-3456-7890 loses its hyphens, and the leading
// 0 becomes 62, which gives 6281234567890.
test('a chat link can be saved to a campaign, edited and deleted', async () => {
  await open();
  await press(/^Link WhatsApp/);
  await type('WhatsApp Number', '0812-3456-7890');
  await press('Save as tracked link (optional)');
  await press('Promo Gajian');
  await press('Save Tracked Link');
  await see('Tracked WhatsApp link created');
  const link = newest('links')!;
  expect(link).toMatchObject({ campaign_id: paydayCampaign().id, target_url: 'https://wa.me/6281234567890', medium: 'chat' });

  await see('whatsapp · 0 clicks');
  fireEvent.press(screen.getAllByText('Edit')[0]);
  await type('Medium', 'story');
  // Holding the reads stops the save before its write, because the app reads the link again first.
  // Cancelling at that moment must send nothing, so the medium is still "chat".
  const respond = holdResponses(/^GET/);
  await press('Save Changes');
  await press('Batal');
  respond();
  await see('Dibatalkan sebelum terkirim.');
  expect(link.medium).toBe('chat');

  await gone('Save Changes');
  fireEvent.press(screen.getAllByText('Edit')[0]);
  // Another device changes the source.
  link.source = 'status-wa';
  // Clearing a field is a real change and must be stored as an empty string, while the source set
  // by the other device stays.
  await type('Medium', '');
  await press('Save Changes');
  await see('Link updated');
  expect(newest('links')).toMatchObject({ id: link.id, source: 'status-wa', medium: '' });

  await gone('Save Changes');
  // Picks the button by its position from the end, since many rows have one. Adding or removing a
  // Delete button further down the page shifts this index.
  fireEvent.press(screen.getAllByText('Delete').at(-5)!);
  await see('Delete Tracked Link');
  await press('Delete');
  await see('Link deleted');
  await gone('https://wa.me/6281234567890');
});

// The search narrows the list to one campaign, so that its Save Template button is the one
// pressed. The campaign made from the template starts as a draft with the same channels.
test('a campaign can be saved as a template, and a template can start a campaign', async () => {
  await open();
  await type('Search Campaigns', 'Gajian');
  await see('Save Template');
  await gone('Hampers Hari Raya');
  await press('Save Template');
  await see('Template saved');
  const count = rows('campaigns').length;
  fireEvent.press(screen.getAllByText('Use Template')[0]);
  await see('Campaign created from template');
  expect(rows('campaigns').slice(count)).toMatchObject([{ status: 'draft', channels: paydayCampaign().channels }]);
});

// Enters through the promote and offer parameters instead of a campaign id. The time is typed
// without a zone and must be stored with the offset +07:00.
test('a link to an offer opens the sheet that promotes the offer, and the text can be scheduled in the post log', async () => {
  const [coupon] = testShop().store.where('coupons', 'shop_id', 1);
  await open(`?promote=coupon&offer=${coupon.id}`);
  await see('Share Code');
  await press('Save To History');
  await type('Scheduled At', '2027-01-05T10:00');
  await press('Save Log');
  await see('Post log saved');
  expect(newest('posts')).toMatchObject({
    caption: expect.stringContaining(coupon.coupon_code),
    scheduled_at: '2027-01-05T10:00+07:00',
  });
});

test('a chat link that is too long for a QR code is shown as text only', async () => {
  await open('', 'owner@kenanga.test');
  await press(/Alat lainnya/);
  await press(/^Link WhatsApp/);
  await type('WhatsApp Number', '0812-3456-7890');
  await see('Sends to +6281234567890');
  // 5 characters repeated 900 times give 4,500, which is more text than a QR code can hold.
  await type('Pre-filled Message', 'halo '.repeat(900));
  await press('QR Code');
  await see('Copy / Share Link');
  expect(screen.queryAllByLabelText('QR code')).toHaveLength(0);
});

// An error must not be mistaken for an empty list. This shop really has no campaigns, so the empty
// text may appear only after the retry has succeeded.
test('a failed list does not look empty, and after a lost response, a message says that the campaign may be saved', async () => {
  const restoreLists = intercept(/marketing\/(overview|campaigns|links|posts|templates|social)/, noConnection);
  await open('', 'owner@kenanga.test');
  for (const listName of ['overview', 'campaigns', 'links', 'templates', 'post history'])
    await see(`Unable to load marketing ${listName}`);
  await see('Unable to load social accounts');
  // Covers the empty texts of the sections and of the hub at once, in both languages.
  expect(screen.queryAllByText(/^No .* yet|Not connected|Belum ada jadwal|0 kampanye/)).toHaveLength(0);
  restoreLists();
  for (const retry of screen.getAllByText('Coba lagi')) fireEvent.press(retry);
  await see(/^No campaigns yet/);

  await press('Kampanye baru');
  await type('Campaign Name', 'Menu baru');
  const restore = intercept(/marketing\/campaigns$/, loseResponse);
  await press('Create Campaign');
  await see(/mungkin/i);
  restore();
  // The toast disappears, but the warning stays in the form.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  await see(/mungkin/i);
});

// Two slow responses arrive after the user has moved on: first a deletion, then the accounts that
// are read before a post is queued.
test('a late response neither closes the details of another campaign nor opens a sheet over a form', async () => {
  const { store } = testShop();
  // Clearing the id lets the store assign a new one, so the copy is a separate campaign that can
  // be deleted.
  const { id } = store.add('marketing-campaigns', { ...paydayCampaign(), id: undefined, name: 'Lama' });
  store.add('marketing-posts', { shop_id: 1, headline: 'Kopi baru', channel: 'tiktok', status: 'draft', hashtags: [] });
  const restore = intercept(/social-accounts/, noConnection);
  await open(`?campaign=${id}`);
  await press('Delete');
  let respond = holdResponses(/^DELETE/);
  await press('Delete');
  await press('Batal');
  await press('Close');
  await gone('Generate Copy');
  await press('Hampers Hari Raya');
  await see('Generate Copy');
  respond();
  await see('Campaign deleted');
  // The details now belong to another campaign. If the finished deletion closed whatever sheet is
  // open, this text would be gone.
  await see('Generate Copy');
  await press('Close');

  await press(/^Kopi baru/);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Queue for Publishing' })).toBeEnabled());
  restore();
  respond = holdResponses(/social-accounts/);
  await press('Queue for Publishing');
  await press('Close');
  await press('Kampanye baru');
  respond();
  // Gives a late sheet time to open before its absence is checked. Without this wait the last
  // check could pass too early.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await see('Create Campaign');
  expect(screen.queryByText(/^(Connect Social Channel|Queue Post for Publishing)$/)).toBeNull();
});

// The response is held until the form is open, which is the situation that the check for open
// sheets in useOpenSheetFromUrl exists for.
test('a campaign from a link does not cover a form that the user has opened while the campaigns were loading', async () => {
  const respond = holdResponses(/marketing\/campaigns$/);
  await openPayday();
  await press('Kampanye baru');
  await see('Create Campaign');
  respond();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('Generate Copy')).toBeNull();
});

test('while the lists load, the hub does not say that they are empty', async () => {
  const respond = holdResponses(/marketing\/(campaigns|posts)$/);
  await open();
  // This text proves that the hub is drawn while the campaigns and the posts are still on their
  // way.
  await see('2/5 aktif');
  expect(screen.queryAllByText(/Belum ada jadwal|0 kampanye/)).toHaveLength(0);
  respond();
  await see(/^\d+ kampanye/);
  await see(/^\d+ terjadwal/);
});

// The form cannot look up the campaign here, so it has to carry the id over from the post. The
// copy of a posted entry starts as a draft again.
test('the copy of a post keeps its campaign, even if the campaigns could not be loaded', async () => {
  const post = { headline: 'Menu baru', campaign_id: paydayCampaign().id };
  testShop().store.add('marketing-posts', { ...post, shop_id: 1, status: 'posted', hashtags: [] });
  const restore = intercept(/marketing\/campaigns$/, noConnection);
  await open();
  await press(/^Menu baru/);
  await press('Duplicate');
  await press('Save Log');
  await see('Post log saved');
  expect(newest('posts')).toMatchObject({ ...post, status: 'draft' });
  restore();
});
