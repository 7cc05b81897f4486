/*
 * Checks when a row shows a chevron, when it acts as a button, and which content replaces which.
 * The long press is tested on rows and cards alike, since both are expected to follow the same
 * rule.
 */
import { screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderKit } from '@/testing/renderKit';
import { Card } from './Card';
import { ListRow } from './ListRow';

// Draws a glyph as its name, so that the tests can look for an icon as text. Jest hoists this call
// above the imports, so the factory has to load `Text` itself.
jest.mock('./icons/Glyph', () => {
  const { Text: Word } = jest.requireActual('react-native');
  return { Icon: ({ name }: { name: string }) => <Word>{name}</Word> };
});
const press = jest.fn();
beforeEach(() => press.mockClear());

// Each entry holds a name, the props and whether a chevron is expected.
test.each([
  ['pressable', { onPress: press }, true],
  ['pressable without chevron', { onPress: press, chevron: false }, false],
  ['plain', {}, false],
  ['plain with chevron', { chevron: true }, true],
])('a row shows a chevron if it can be pressed, unless `chevron` is set: %s', (_, props, shown) => {
  renderKit(<ListRow title="Produk" {...props} />);
  expect(!!screen.queryByText(/chevron-right/)).toBe(shown);
  // The button role depends on `onPress` alone: a plain row with a chevron is still no button.
  expect(!!screen.queryByRole('button', { name: 'Produk' })).toBe('onPress' in props);
});

test.each([
  ['row', (props: object) => <ListRow title="Produk" {...props} />],
  [
    'card',
    (props: object) => (
      <Card {...props}>
        <Text>Produk</Text>
      </Card>
    ),
  ],
])('a long press works only on a %s with `onPress`', async (_, element) => {
  // With fake timers, the duration of the long press does not pass in real time.
  jest.useFakeTimers();
  const user = userEvent.setup();
  renderKit(element({ onLongPress: press }));
  await user.longPress(screen.getByText('Produk'));
  expect(press).not.toHaveBeenCalled();
  // Adds `onPress` to the element already mounted. The same mock counts both presses, so one call
  // in total must come from the second.
  screen.rerender(element({ onLongPress: press, onPress: jest.fn() }));
  await user.longPress(screen.getByText('Produk'));
  expect(press).toHaveBeenCalledTimes(1);
});

// The subtitle is an element here, which the row draws as it is.
test('`leading` replaces the icon of a row', () => {
  renderKit(<ListRow icon="package" leading={<Text>SM</Text>} title="Sari" subtitle={<Text>Kasir</Text>} />);
  screen.getByText('SM');
  screen.getByText('Kasir');
  expect(screen.queryByText(/package/)).toBeNull();
});
