/*
 * Tests the styling in the order in which it is built: props to class names, class names to a
 * style, and then the style of the rendered `Text`, `ThemedText` and `ThemedView`. The first two
 * tables call plain functions, and the others render with `renderKit`.
 */
import { screen } from '@testing-library/react-native';
import { fontThemes } from '@/core/theme/fontThemes';
import { Colors } from '@/core/theme/themeColors';
import { renderKit } from '@/testing/renderKit';
import { classStyle, hstackStyle, textStyle, vstackStyle } from './classStyles';
import { Text } from './Text';
import { ThemedText, ThemedView } from './Themed';

const { bodySemibold, mono } = fontThemes.plusJakarta.native;

// Whole strings are compared, so these rows also fix the order of the classes, on which overriding
// depends.
test.each([
  [hstackStyle({}), 'flex-row'],
  [hstackStyle({ space: 'sm', reversed: true }), 'flex-row gap-2 flex-row-reverse'],
  [vstackStyle({ space: '4xl', className: 'mine' }), 'flex-col gap-8 mine'],
  [textStyle({ size: 'md' }), 'font-body text-base leading-6'],
  [textStyle({ bold: true, sub: true }), 'font-body font-body-semibold align-sub text-xs'],
])('the generated classes are "%s"', (classes, expected) => expect(classes).toBe(expected));

// "leading-10" gives 10 × 4 = 40. "text-center", "web:truncate" and "mine" have no style and must
// leave no trace, and an empty list gives an empty style.
test.each([
  ['flex-row gap-2 flex-row-reverse', { flexDirection: 'row-reverse', gap: 8 }],
  ['text-[10px] leading-[14px]', { fontSize: 10, lineHeight: 14 }],
  [
    'text-3xl leading-10 line-through web:truncate text-center mine',
    { fontSize: 30, lineHeight: 40, textDecorationLine: 'line-through' },
  ],
  ['', {}],
])('classStyle returns the right style for "%s"', (classes, style) => expect(classStyle(classes)).toEqual(style));

test.each([
  ['a size sets the font size and the line height', <Text size="xl" key="a" />, { fontSize: 20, lineHeight: 28 }],
  [
    'a font size in `style` replaces the size and its line height',
    <Text size="xl" style={{ fontSize: 18 }} key="b" />,
    { fontSize: 18, lineHeight: undefined },
  ],
  ['bold text has the bold font', <Text bold key="c" />, { fontFamily: bodySemibold }],
  ['a font in `style` replaces the bold font', <Text bold style={[{ fontFamily: 'Mine' }]} key="d" />, { fontFamily: 'Mine' }],
])('Text: %s', (_, element, expected) => {
  // Renders the row's element again with a text inside, so that each row can be found by the same
  // word.
  renderKit(<element.type {...element.props}>Kopi</element.type>);
  expect(screen.getByText('Kopi')).toHaveStyle(expected);
});

// Each row is rendered with the colour `danger`. `linkPrimary` ignores it and uses the accent
// colour. `code` sets its own font size, so `Text` drops the line height of its default size.
// `bodyBold` is not a key of `KIT_TEXT`, so it must look like the default type.
test.each([
  ['linkPrimary', { color: Colors.light.accent, fontSize: 14 }],
  ['code', { fontFamily: mono, fontSize: 12, lineHeight: undefined, color: Colors.light.danger }],
  ['stat', { fontSize: 24, lineHeight: 30, letterSpacing: -0.3, color: Colors.light.danger }],
  ['headline', { fontSize: 17, lineHeight: 22, letterSpacing: -0.2 }],
  ['bodyBold', { fontSize: 14, lineHeight: 20, color: Colors.light.danger }],
])('a ThemedText of the type %s has the right style', (type, expected) => {
  renderKit(
    <ThemedText type={type} themeColor="danger">
      Kopi
    </ThemedText>,
  );
  expect(screen.getByText('Kopi')).toHaveStyle(expected);
});

test('a ThemedView has the background colour of the page, and the style of the caller', () => {
  renderKit(<ThemedView testID="view" style={{ padding: 2 }} />);
  expect(screen.getByTestId('view')).toHaveStyle({ backgroundColor: Colors.light.background, padding: 2 });
});
