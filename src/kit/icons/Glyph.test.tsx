import { render, screen } from '@testing-library/react-native';
import { Icon, toFeather } from './Glyph';

test.each([
  ['chevron-right', 'chevron-right'],
  ['delete', 'trash-2'],
  ['backspace', 'delete'],
  [123, 'hash'],
  ['soup-kitchen', null],
  ['constructor', null],
  [undefined, null],
])('the icon %p draws the Feather glyph %p', (name, glyph) => expect(toFeather(name)).toBe(glyph));

test('an icon with an unknown name is a circle of the given size', async () => {
  render(<Icon name="no-such-glyph" size={18} color="red" />);
  const circle = await screen.findByText(String.fromCodePoint(0xf137), { includeHiddenElements: true });
  expect(circle).toHaveStyle({ fontSize: 18, color: 'red' });
});
