import { fileNameOf } from '@/ui/media/CrudFileUploadField';
import { bylineOf, excerptOf } from './blog/postText';
import { formatRelativeTime, isAbandonedCart, itemCount } from './carts/cartFigures';
import { isSettling, statusLine } from './domains/domainState';
import { linksBody, readLinksPage } from './links/linksPage';
import { mergeCouriers } from './shipping/api';

const NOW = Date.parse('2026-10-16T10:00:00Z');
const ago = (seconds: number) => new Date(NOW - seconds * 1000).toISOString();

test.each([
  ['2026-10-16 23:30:00', '16 Oct 2026'],
  ['October 5, 2026', '5 Oct 2026'],
  ['2026-13-45', '2026-13-45'],
  ['soon', 'soon'],
  [null, 'No date'],
])('a post with the date %s shows %s', (date, shown) => expect(bylineOf({ date }, 'en')).toBe(`No category · ${shown}`));

test.each([
  ['# Kopi\n\n- **enak** [sekali](x)!', 'Kopi enak sekali x'],
  [' > `~_ ', ''],
])('the excerpt of %j has no Markdown characters', (article, excerpt) => expect(excerptOf(article)).toBe(excerpt));

test.each([
  [{ status: ' Expired ', items_count: '3' }, true, 3],
  [{ status: 'ABANDONED', itemsCount: 0, cart_details: [{ qty: 9 }] }, true, 0],
  [{ status: 'paid', items_count: null, cart_items: [{ qty: 2 }, { quantity: '1' }, { qty: 'x' }] }, false, 3],
  [{}, false, 0],
])('the cart %j is abandoned: %s, and has %i items', (cart, abandoned, count) =>
  expect([isAbandonedCart({ id: 1, ...cart }), itemCount({ id: 1, ...cart })]).toEqual([abandoned, count]),
);

test.each([
  [ago(90), '1 minute ago'],
  ['never', 'Just now'],
  [null, 'Just now'],
])('a cart that was changed at %s shows "%s"', (at, words) => expect(formatRelativeTime(at, 'en', NOW)).toBe(words));

test.each([
  ['verifying', null, null, 'Not verified', true],
  ['failed', 'issuing', null, 'Verification failed', true],
  ['disabled', 'issued', ago(10), 'Disabled', false],
  ['active', 'error', ago(10), 'Not reachable', false],
  ['active', 'queued', ago(10), 'Setting up · issuing SSL', false],
  ['active', 'issued', ago(299), 'Live & secured', true],
  ['active', 'issued', ago(300), 'Live & secured', false],
  ['active', 'issued', ago(-900), 'Live & secured', true],
  ['active', 'issued', 'never', 'Live & secured', false],
])(
  'a domain with the status %s, the certificate %s and the verification %s shows "%s" and is re-read: %s',
  (status, ssl_status, verified_at, label, polls) => {
    const domain = { id: 1, domain: 'a.example', status, ssl_status, verified_at };
    expect([statusLine(domain).label, isSettling(domain, NOW)]).toEqual([label, polls]);
  },
);

test('a links page is sent with all its fields, and without its own colours if the theme sets them', () => {
  expect(readLinksPage({})).toMatchObject({ theme: 'default', title: '', use_theme_default_colors: true, data_link: [] });
  const page = readLinksPage({
    shop_links: [{ custom_text_color: '#111', whatsapp_link: 62812, data_link: [{ title: 'Menu', n: 1 }] }],
  });
  expect(linksBody(page)).toMatchObject({
    custom_text_color: '#111',
    custom_primary_color: null,
    layout_style: null,
    image_url: null,
    whatsapp_link: '62812',
    email_link: '',
  });
  expect(linksBody(page).data_link).toEqual([{ title: 'Menu', type: 'SINGLE', link: '' }]);
  expect(linksBody({ ...page, use_theme_default_colors: true }).custom_text_color).toBeNull();
});

test('if a courier has two settings, the later one counts', () => {
  const settings = [
    { mst_delivery_id: 1, status: 0, fee: 1 },
    { mst_delivery_id: '1', status: '1', fee: '15000.00' },
  ];
  expect(mergeCouriers([{ id: 1, delivery_name: 'JNE' }, { id: 2 }], settings)).toEqual([
    { id: 1, delivery_name: 'JNE', is_active: true, fee: 15_000 },
    { id: 2, delivery_name: 'Unnamed delivery', is_active: false, fee: 0 },
  ]);
});

test.each([
  [' catalogs/menu.pdf?v=2#a/b', 'menu.pdf'],
  ['catalogs/menu/', 'menu'],
])('the file %s is shown as %s', (value, name) => expect(fileNameOf(value)).toBe(name));
