/*
 * Tests the rules behind the add-to-cart sheet without rendering it: add-on taps, variant axes,
 * the request or the reason that blocks it, the gallery order and the description text. Small
 * builders create the groups and variants, and table rows list the choices with the expected
 * result. The fixtures are shared between tests, so a changed stock, id or flag affects several
 * expectations.
 */
import type { AddonGroupLink, AddonSelections } from '@/lib/sale/addonRule';
import { addonSelectionKey } from '@/pos/cart/lineKeys';
import type { PosCatalogProduct } from '@/pos/goods/types';
import {
  getAxes,
  getDefaultSelection,
  getValueAvailability,
  type MatrixSelection,
  resolveVariant,
} from '@/pos/goods/variantMatrix';
import { type AddonTap, clickAddon, defaultAddons, optionsOf } from './addonChoices';
import { needsHtml, plainDescription } from './descriptionText';
import { requestFor, type SheetChoices } from './sheetChecks';
import { slidesOf } from './slides';

/**
 * Options 1 and 2 are both marked as default, 3 is not, and 4 is a default that is unavailable.
 * `rule` adds limits such as `max_select` to the group.
 */
const group = (addon_type: string, rule = {}): AddonGroupLink => ({
  addon_id: 7,
  addons: {
    addon_name: 'Saus',
    addon_type,
    ...rule,
    addon_details: [{ id: 1, is_default: 1 }, { id: 2, is_default: 1 }, { id: 3 }, { id: 4, is_default: 1, is_available: 0 }],
  },
});

describe('add-ons', () => {
  test('only a group with a single choice has a default: the last available one', () => {
    // The key reads as group 7, option 2, quantity 1. Option 4 is the last default but is skipped
    // as unavailable, so option 2 wins over option 1.
    expect(addonSelectionKey(defaultAddons([group('SELECT')]))).toBe('7:2x1');
    expect(defaultAddons([group('MULTISELECT')])).toEqual({});
  });

  // Each tap is an option id, followed by + for `more`, - for `less` or nothing for a toggle. With
  // MULTISELECTQTY and a maximum of 3, the taps 1+ 1+ 2 use up all three units, so 3+ is refused:
  // the limit counts units, not options.
  test.each([
    ['SELECT', {}, '1 3', '7:3x1', undefined],
    ['SELECT', { is_required: 1 }, '1 1', '7:1x1', undefined],
    ['SELECT', {}, '1 4', '7:1x1', 'sold_out'],
    ['MULTISELECT', { max_select: 2 }, '1 2 3', '7:1x1,7:2x1', 'max_reached'],
    ['MULTISELECT', { max_select: 2 }, '1 2 1 3', '7:2x1,7:3x1', undefined],
    ['MULTISELECTQTY', { max_select: 3 }, '1+ 1+ 2 3+', '7:1x2,7:2x1', 'max_reached'],
    ['MULTISELECTQTY', {}, '1+ 1+ 2+ 2+ 1 2- 3-', '7:2x1', undefined],
  ])('in a %s group with the rule %o, the taps %s are applied correctly', (type, rule, taps, chosen, lastRefusal) => {
    const link = group(type, rule);
    let after: ReturnType<typeof clickAddon> = { addons: {} };
    // Destructuring takes single characters, so option ids here must have one digit.
    for (const [id, key] of taps.split(' ')) {
      const tap: AddonTap = key === '+' ? 'more' : key === '-' ? 'less' : 'toggle';
      after = clickAddon(after.addons, link, optionsOf(link)[Number(id) - 1], tap);
    }
    // `after` is replaced on every tap, so only the refusal of the last tap is checked.
    expect([addonSelectionKey(after.addons), after.refusal?.reason]).toEqual([chosen, lastRefusal]);
  });

  test.each<[string, AddonSelections]>([
    ['SELECT', {}],
    ['MULTISELECT', { 7: { addon_type: 'MULTISELECT', addon_id: 7, addon_details: {} } }],
  ])('removing the only choice of a %s group leaves %j', (type, remaining) => {
    const link = group(type);
    const tap = (addons: AddonSelections) => clickAddon(addons, link, optionsOf(link)[0], 'toggle').addons;
    // The first tap chooses the option and the second removes it. Only the SELECT group disappears
    // from the selection.
    expect(tap(tap({}))).toEqual(remaining);
  });
});

/**
 * COLOUR has a larger id than SIZE but is expected as the first axis, so sorting the axes by id
 * would fail the test below.
 */
const [COLOUR, SIZE, BLACK, WHITE, M, L, XL] = [9, 2, 1, 2, 3, 4, 5];
/**
 * The size has no `option_name`, which is why its axis is expected to be called "Option 2".
 */
const cell = (id: number, colour: number, size: number, stock: number, is_active = 1) => ({
  id,
  product_variant_name: `V${id}`,
  stock,
  is_active,
  option_values: [
    { option_id: COLOUR, option_name: 'Warna', value_id: colour, value: '' },
    { option_id: SIZE, value_id: size, value: '' },
  ],
});
/**
 * Black L is out of stock, white L is inactive despite its stock of 9, and white XL does not
 * exist. The tests below rely on these three gaps.
 */
const cells = [cell(1, BLACK, M, 5), cell(2, BLACK, L, 0), cell(3, WHITE, M, 2), cell(4, WHITE, L, 9, 0), cell(5, BLACK, XL, 1)];
const shirt: PosCatalogProduct = { id: 1, product_variants: cells };

test('the axes of a matrix come from its active variants', () => {
  expect(getAxes(shirt).map(({ name, values }) => [name, values.length])).toEqual([
    ['Warna', 2],
    ['Option 2', 3],
  ]);
  // These two variants are both black, so the colour is preselected. The size stays open, although
  // only M is in stock.
  expect(getDefaultSelection({ product_variants: cells.slice(0, 2) })).toEqual({ [COLOUR]: BLACK });
  expect(getValueAvailability(shirt, { [COLOUR]: BLACK, [SIZE]: M }, SIZE, L)).toEqual({ exists: true, inStock: false });
  // The inactive variant counts as missing, not as sold out.
  expect(getValueAvailability(shirt, { [COLOUR]: WHITE }, SIZE, L)).toEqual({ exists: false, inStock: false });
});

describe('the request', () => {
  const pass = { today: '2025-03-01', startDate: '2025-03-01', holder: '', joiningFeeOn: false };
  // A start date may be at most 14 days after `today`, so the 15th day after it is refused below.
  const plan = { id: 1, pass: { kind: 'TIME', start_mode: 'CHOOSE', start_max_days: 14 } };
  const picked = (selection: MatrixSelection) => ({ product: shirt, selection, variant: resolveVariant(shirt, selection) });
  const booked = { date: '2025-03-02', sessionId: 4, dateAvailable: true };
  const body = { product_id: 1, cart_session: 's' };
  // The cart already holds product 1 with the same start date and no holder. The plain product may
  // still be added, because only passes are checked for duplicates, and the pass for "Ayu" differs
  // by its holder.
  const ask = (choices: Partial<SheetChoices>) =>
    requestFor(
      { product: { id: 1 }, variant: null, selection: {}, addons: {}, pass, ...choices },
      { cart_session: 's', passWord: 'Kartu', lines: [{ product_id: 1, qty: 1, pass_start_date: '2025-03-01' }] },
    );

  test.each<[Partial<SheetChoices>, object]>([
    [{}, {}],
    [picked({ [COLOUR]: WHITE, [SIZE]: M }), { product_varian_id: 3 }],
    [{ booking: booked }, { booking_date: '2025-03-02', booking_session_id: 4 }],
    [
      { product: plan, pass: { ...pass, holder: ' Ayu ' } },
      { pass_start_date: '2025-03-01', pass_holder_label: 'Ayu' },
    ],
  ])('contains only what was chosen: %j adds %j', (choices, more) => expect(ask(choices)).toEqual({ ...body, ...more }));

  // The first row also lacks a variant, yet the add-on text is expected, which fixes the order of
  // the checks. The last row repeats the pass that is already in the cart.
  test.each<[Partial<SheetChoices>, string]>([
    [{ product: { ...shirt, product_addons: [group('SELECT', { is_required: 1 })] } }, 'Saus: choose 1'],
    [picked({ [SIZE]: M }), 'Choose Warna'],
    [picked({ [COLOUR]: BLACK, [SIZE]: L }), 'Stok habis'],
    [picked({ [COLOUR]: WHITE, [SIZE]: XL }), 'This combination is not available'],
    [{ booking: { ...booked, dateAvailable: false } }, 'Please select available booking date'],
    [{ booking: { ...booked, sessionId: null } }, 'Please select available booking date'],
    [{ product: plan, pass: { ...pass, startDate: '2025-03-16' } }, 'Choose a start date'],
    [{ product: plan }, 'A Kartu is sold one at a time'],
  ])('is not sent for the choices %j: "%s"', (choices, text) =>
    expect(ask(choices)).toMatchObject({ text: expect.stringContaining(text) }),
  );
});

test('the gallery starts with the main picture and ends with the pictures of the variants', () => {
  const product_images = [{ url: 'a' }, { url: 'b', is_main: 1 }, { url: '' }, { url: 'c' }];
  const slides = slidesOf({ id: 1, product_images, product_variants: [{ id: 8 }, { id: 9, url: 'v' }] });
  // The main picture is not repeated, and the picture with an empty address and variant 8, which
  // has no picture, give no slide.
  expect(slides.map(({ url, variant }) => `${url}${variant?.id ?? ''}`)).toEqual(['b', 'a', 'c', 'v9']);
});

test('an HTML description is converted to text', () => {
  const html = '<p class="x">A&nbsp;&amp;lt; B<br/>2 < 3 > 1</p><p></p><div><b>C</b></div><li>D</li>';
  // Entities are decoded once, so `&amp;lt;` becomes `&lt;` and not `<`. The signs in "2 < 3 > 1"
  // survive because no tag name follows them.
  expect(plainDescription(html)).toBe('A &lt; B\n2 < 3 > 1\n\nC\n\n• D');
  const table = '<ul><li>Katun</li></ul><h3>Ukuran</h3><table><tr><td>M</td><td>50 cm</td></tr><tr><td>L</td></tr></table>';
  // A cell is followed by a space only if another cell comes next.
  expect(plainDescription(table)).toBe('• Katun\nUkuran\nM 50 cm\nL');
  const list = '<ul><li class="ql">Layar 6&quot;</li><li class="ql">Sa&#39;adah<br class="x">asli</li></ul>';
  expect(plainDescription(list)).toBe('• Layar 6"\n• Sa\'adah\nasli');
  // A list item without its list needs no HTML view, upper-case tags count too, and the mere word
  // "table" does not.
  expect([html, '<UL><li>a</UL>', '<p>a table</p>'].map(needsHtml)).toEqual([false, true, false]);
});
