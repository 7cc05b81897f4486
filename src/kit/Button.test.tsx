/*
 * Checks the buttons of the kit through what a user meets: colour, shape, accessible name, badge
 * and reaction to taps. Each test renders with `renderKit` and then finds the single button by its
 * role, so a test must not render two.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { BENTO, PRIMARY } from '@/core/theme/palettes';
import { renderKit } from '@/testing/renderKit';
import { Button, IconButton } from './Button';
import { Card } from './Card';

const onPress = jest.fn();
// The mock is shared by all tests, so without this reset the taps of one case would count in the
// next.
beforeEach(() => onPress.mockClear());
const button = () => screen.getByRole('button');

// The last case fixes the priority: when both flags are set, loading decides the colour and the
// button keeps its primary fill, yet taps are still ignored.
test.each([
  ['without any state', {}, { fill: PRIMARY, presses: 1 }],
  ['disabled', { disabled: true }, { fill: BENTO.colors.track, presses: 0 }],
  ['loading', { loading: true }, { fill: PRIMARY, presses: 0 }],
  ['loading and disabled', { loading: true, disabled: true }, { fill: PRIMARY, presses: 0 }],
])('the colour and the taps of a button are right: %s', (_, state, { fill, presses }) => {
  renderKit(<Button label="Simpan" onPress={onPress} {...state} />);
  expect(button()).toHaveStyle({ backgroundColor: fill });
  expect(button()).toHaveAccessibleName('Simpan');
  fireEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test('a white button on a white card has a grey background', () => {
  renderKit(
    <Card>
      <Button variant="surface" label="Tutup" />
    </Card>,
  );
  expect(button()).toHaveStyle({ backgroundColor: BENTO.colors.subtle });
});

// The cast lets an unknown size past the type check. It must fall back to the shape of "md" and
// not crash.
test.each([
  ['lg', { height: 56, borderRadius: 20, elevation: 6 }],
  ['md', { height: 50, borderRadius: 18 }],
  ['sm', { height: 36, borderRadius: 14 }],
  ['huge' as 'md', { height: 50, borderRadius: 18 }],
] as const)('a button of the size "%s" has the right shape', (size, style) => {
  renderKit(<Button label="Bayar" size={size} />);
  expect(button()).toHaveStyle(style);
  // `toHaveStyle` checks only the listed properties, so the missing glow of the smaller sizes
  // needs its own check.
  if (size !== 'lg') expect(button()).not.toHaveStyle({ elevation: 6 });
});

// With a null icon, the badge is the only possible content, so an empty button proves that 0 and
// the empty text draw no badge. The limit lies between 99 and 100.
test.each([
  [0, null],
  ['', null],
  [7, '7'],
  [99, '99'],
  [100, '99+'],
  ['baru', 'baru'],
])('the badge %p shows the text %p', (badge, text) => {
  renderKit(<IconButton icon={null} label="Notifikasi" badge={badge} />);
  if (text) expect(button()).toHaveTextContent(text);
  else expect(button()).toBeEmptyElement();
});

test('a disabled icon button is dimmed and ignores taps', () => {
  renderKit(<IconButton icon="x" label="Tutup" disabled onPress={onPress} />);
  fireEvent.press(button());
  expect(onPress).not.toHaveBeenCalled();
  expect(button()).toHaveStyle({ opacity: 0.5 });
  expect(button()).toBeDisabled();
});
