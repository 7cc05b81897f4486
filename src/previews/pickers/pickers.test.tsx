/*
 * Renders both pickers inside the dashboard's wrapper and checks what a user sees and what the
 * callers receive. Most checks read the props of the rendered `ThemeOptionCard` elements, which
 * also show whether a card was rendered again. The tests also cover the column arithmetic and the
 * sample texts.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { DashboardKit } from '@/core/theme/DashboardKit';
import * as tones from '../mock/tones';
import { STOREFRONT_THEMES } from '../theme/storefrontPresets';
import { buildMockContext } from './mockContext';
import { PosThemePicker } from './PosThemePicker';
import { StorefrontThemePicker } from './StorefrontThemePicker';
import { cardWidth } from './ThemeGroup';
import { ThemeOptionCard } from './ThemeOptionCard';

const SHOP = { locale: 'en', mainColor: '#B45309', shopName: ' Kenanga ', currency: 'Rp' } as const;
const TILL = { wideColumns: 3, wideFrom: 440 };
const STOREFRONT = { wideColumns: 4, wideFrom: 600 };

const storefront = (props: Partial<ComponentProps<typeof StorefrontThemePicker>>) => (
  <StorefrontThemePicker {...SHOP} value="classic" onChange={() => {}} onPreview={() => {}} previewAvailable {...props} />
);
/**
 * A memoized card that is skipped keeps the same props object, so these objects can be compared by
 * identity between two renders.
 */
const cards = () => screen.UNSAFE_getAllByType(ThemeOptionCard).map((card) => card.props);
const chosenNames = () => cards().flatMap((card) => (card.selected ? card.name : []));

// A measured 343 is below 440, so it gets two columns: (343 - 10) / 2, rounded down to 166.
// Unmeasured, a window of 500 counts as 436 and stays at two columns, while 504 counts as exactly
// 440 and gets three. A window of 1600 is capped at 1080.
test.each([
  [343, 390, TILL, 166],
  [736, 800, STOREFRONT, 176],
  [0, 500, TILL, '47%'],
  [0, 504, TILL, '30%'],
  [0, 1600, STOREFRONT, '22%'],
])('the cards in a grid of %d in a window of %d have the right width', (measured, window, columns, width) =>
  expect(cardWidth(measured, window, columns)).toBe(width),
);

test.each(['id', 'en'] as const)('each sample text exists in "%s"', (locale) => {
  // One for each entry of `MOCK_LABEL_KEYS`; change this number when you add or remove a sample
  // text. An empty text also fails the test.
  expect(Object.values(buildMockContext({ ...SHOP, locale }).labels).filter(Boolean)).toHaveLength(28);
});

test('the till picker starts with the default theme, and only its caller changes the choice', () => {
  const onChange = jest.fn();
  render(<PosThemePicker {...SHOP} value="neo" onChange={onChange} />, { wrapper: DashboardKit });
  const names = screen.getAllByRole('radio').map((card) => card.props.accessibilityLabel);
  expect(names).toHaveLength(15);
  // A bracket in the label comes from the badge, so this proves that only the first card is marked
  // as the default.
  expect(names.filter((name) => name.includes('('))).toEqual([names[0]]);
  expect(names[0]).toBe('Bento (Default). Tidy, modern cards with room around them');

  fireEvent.press(screen.getByLabelText(/^Pro\./));
  fireEvent.press(screen.getByLabelText(/^Neo\./));
  // Pressing Neo, which is already selected, still calls the handler. Pro never becomes selected,
  // because `value` stays the same.
  expect(onChange.mock.calls).toEqual([['pro'], ['neo']]);
  expect(chosenNames()).toEqual(['Neo']);
});

test('all previews show a new shop name, and an unknown theme selects no card', () => {
  const countTexts = (name: RegExp) => screen.queryAllByText(name, { includeHiddenElements: true }).length;
  render(<PosThemePicker {...SHOP} value="gone" onChange={() => {}} />, { wrapper: DashboardKit });
  const before = countTexts(/^Kenanga$/i);
  expect(before).toBeGreaterThanOrEqual(15);
  screen.rerender(<PosThemePicker {...SHOP} shopName="Melati" value="gone" onChange={() => {}} />);
  // No preview may keep the old name, and the new one must appear exactly as often as the old one
  // did. This fails if the batches stop before the last card.
  expect([countTexts(/^Kenanga$/i), countTexts(/^Melati$/i), chosenNames()]).toEqual([0, before, []]);
});

test('choosing a theme re-renders only two of the 38 cards, and the other cards still call the latest handler', () => {
  render(storefront({}), { wrapper: DashboardKit });
  const before = cards();
  // Cards without a context have no `ThemeOptionCard` or an empty mockup, so 38 matches mean that
  // all the batches have finished.
  expect(before.filter((card) => card.name && card.tagline && card.mockup.props.context)).toHaveLength(38);
  expect(screen.getAllByRole('header')).toHaveLength(4);

  const onChange = jest.fn();
  screen.rerender(storefront({ value: 'luxe', onChange }));
  // Classic loses the selection and Luxe gains it. The new `onChange` must not count as a change
  // for the other cards.
  expect(cards().flatMap((card, i) => (card === before[i] ? [] : card.name))).toEqual(['Classic', 'Luxe']);
  // Crayon was not rendered again, so its press reaches the new handler through the stable
  // callback.
  fireEvent.press(screen.getByLabelText(/^Crayon\./));
  expect(onChange.mock.calls).toEqual([['crayon']]);
});

test('the storefront picker renders the chosen theme first and reports its position, but not that of a later choice', () => {
  const photoTint = jest.spyOn(tones, 'photoTint');
  const onChosenAt = jest.fn();
  render(storefront({ value: 'crayon', onChosenAt }), { wrapper: DashboardKit });
  // A Set keeps the order of the first calls, which gives the order in which the themes were first
  // drawn.
  const order = [...new Set(photoTint.mock.calls.map(([mock]) => mock))];
  // Restoring also clears the recorded calls, so `order` must be read before this.
  photoTint.mockRestore();
  // Four is the size of the first batch, `PREVIEWS_AT_A_TIME`.
  expect(order.slice(0, 4)).toContain(STOREFRONT_THEMES.crayon.mock);

  screen.rerender(storefront({ value: 'luxe', onChosenAt }));
  const measured = cards().filter((card) => card.onLayout);
  expect(measured.map((card) => card.name)).toEqual(['Crayon']);
  // No real layout happens in the test, so it calls the handler itself.
  measured[0].onLayout({ nativeEvent: { layout: { y: 5400 } } });
  expect(onChosenAt.mock.calls).toEqual([[5400]]);
});

test('a full preview opens only if it is available; otherwise, a hint says why not', () => {
  const onPreview = jest.fn();
  render(storefront({ onPreview, previewAvailable: false }), { wrapper: DashboardKit });
  fireEvent.press(screen.getByLabelText('Preview the Neon theme'));
  expect(screen.getByText(/username first/)).toBeOnTheScreen();
  // The button is still on the card, but its disabled state must block the press.
  expect(onPreview).not.toHaveBeenCalled();

  screen.rerender(storefront({ onPreview }));
  fireEvent.press(screen.getByLabelText('Preview the Neon theme'));
  expect(onPreview.mock.calls).toEqual([['neon']]);
  expect(screen.queryByText(/username first/)).toBeNull();
});
