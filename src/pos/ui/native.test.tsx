/*
 * Checks which colour, font, line height and font scaling the till's own `Text` and `TextInput`
 * pass to the platform. Each case sets the theme, renders the word "Kopi" and reads the style of
 * the element that shows it. Later steps rerender the same tree or change the fonts while it is
 * mounted.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SYSTEM_FACES, setActiveFaces, setActiveTheme } from '@/pos/theme/active';
import { FONT_SETS } from '@/pos/theme/fontSets';
import { getPosTheme } from '@/pos/theme/themes';
import { PrintSafeContext, Text, TextInput } from './native';

/**
 * Both colour tests compare with this one colour: the first expects it, the second expects its
 * absence.
 */
const { text } = getPosTheme('kawaii').colors;
const word = () => screen.getByText('Kopi');
const draw = (element: ReactElement, theme = 'kawaii') => {
  setActiveTheme(theme, '#4945FF');
  render(element);
};

test('a text has the theme’s colour unless it sets one', () => {
  draw(<Text>Kopi</Text>);
  expect(word()).toHaveStyle({ color: text });
  screen.rerender(<Text style={{ color: 'red' }}>Kopi</Text>);
  expect(word()).toHaveStyle({ color: 'red' });
});

// In the first row the outer text marks its content as already coloured, so the inner text adds no
// colour that would hide the red.
test.each([
  [
    'in a text of its own colour',
    <Text key="" style={{ color: 'red' }}>
      a<Text>Kopi</Text>
    </Text>,
    'kawaii',
  ],
  [
    'in printed content',
    <PrintSafeContext key="" value>
      <Text>Kopi</Text>
    </PrintSafeContext>,
    'kawaii',
  ],
  ['under the classic theme', <Text key="">Kopi</Text>, 'classic'],
])('a text does not get the theme’s colour %s', (_, element, theme) => {
  draw(element, theme);
  expect(word()).not.toHaveStyle({ color: text });
});

test('lines never overlap, and large system fonts enlarge texts only a little', () => {
  const line = (lineHeight?: number) => <Text style={{ fontSize: 16, lineHeight }}>Kopi</Text>;
  draw(line(18), 'classic');
  // 18 is less than 16 × 1.2 = 19.2, so the height becomes 16 × 1.3 = 20.8, rounded up to 21. The
  // 20 below is above the limit and stays.
  expect(word()).toHaveStyle({ lineHeight: 21 });
  expect(word().props.maxFontSizeMultiplier).toBe(1.15);
  screen.rerender(line(20));
  expect(word()).toHaveStyle({ lineHeight: 20 });
  screen.rerender(<Text maxFontSizeMultiplier={2}>Kopi</Text>);
  expect(word().props.maxFontSizeMultiplier).toBe(2);
});

test('the fixed font families become the theme’s font, or the system’s font in the right weight until it has loaded', () => {
  setActiveFaces(FONT_SETS.rubik);
  const both = (
    <>
      <Text style={{ fontFamily: 'Lato-Bold' }}>Kopi</Text>
      <TextInput placeholder="Ketik" style={{ fontFamily: 'Lato-Italic' }} />
    </>
  );
  draw(both);
  expect(word()).toHaveStyle({ fontFamily: 'Rubik_700Bold' });
  // This font set uses its regular face for italics.
  expect(screen.getByPlaceholderText('Ketik')).toHaveStyle({ fontFamily: 'Rubik_400Regular' });
  // The system's font has one family name for all weights, so bold needs a separate `fontWeight`.
  act(() => setActiveFaces(SYSTEM_FACES));
  expect(word()).toHaveStyle({ fontFamily: 'sans-serif', fontWeight: '700' });
});
