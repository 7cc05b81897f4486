/*
 * Checks how style props, themes and states become the final style of the elements, and how
 * buttons and modals behave. The pure helpers for widths, spacing and shadows are called directly,
 * and the elements are rendered and then judged by their style. The active theme and the busy
 * state live outside the components, so a test that depends on a theme sets it before it renders.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { setLoader } from '@/pos/data/busyLayer';
import { PosKit } from '@/pos/kit/PosKit';
import { setActiveTheme } from '@/pos/theme/active';
import { POS_THEMES } from '@/pos/theme/themes';
import { Box, type BoxProps } from './Box';
import { Button } from './Button';
import { withBoxShadow } from './boxShadow';
import { Input } from './Input';
import { Modal, ModalContent, ModalHeader } from './Modal';
import { PrintSafeContext } from './native';
import { atWidth, scaleSpace } from './space';

const wrapper = PosKit;

// A bare number or numeric string counts in steps of 4 points, so 4 gives 16 and "-2" gives -8,
// while "10px" stays 10. "50%" is no length and passes through. The two `mono` rows differ because
// the theme replaces only the named radius "2xl", and the number 16 is kept.
test.each<[string, BoxProps, object]>([
  [
    'classic',
    { p: 4, mt: '10px', ml: '-2', w: '50%', h: 'full' },
    { padding: 16, marginTop: 10, marginLeft: -8, width: '50%', height: '100%' },
  ],
  ['classic', { roundedTop: '2xl' }, { borderTopLeftRadius: 16, borderTopRightRadius: 16 }],
  ['classic', { bg: 'coolGray.200' }, { backgroundColor: '#e5e7eb' }],
  ['classic', { bg: 'red', style: { backgroundColor: 'blue' } }, { backgroundColor: 'blue' }],
  ['midnight', { bg: 'coolGray.200' }, { backgroundColor: POS_THEMES.midnight.colors.track }],
  ['mono', { rounded: '2xl' }, { borderRadius: 0 }],
  ['mono', { rounded: 16 }, { borderRadius: 16 }],
  ['neo', { shadow: 2 }, { boxShadow: '3px 3px 0px rgba(0, 0, 0, 1)' }],
])('in the theme %s, the props %j set the right style', (theme, props, style) => {
  setActiveTheme(theme);
  render(<Box {...props} />);
  expect(screen.toJSON()).toHaveStyle(style);
});

test('if a prop has values for several window widths, the value for the largest reached width is used', () => {
  // 767 and 768 sit on both sides of the `md` limit. At 767 the `sm` width is reached as well, but
  // it has no value here, so `base` still applies.
  expect([400, 767, 768, 1400].map((width) => atWidth({ md: 6, base: 4 }, width))).toEqual([4, 4, 6, 6]);
});

// A scaled length becomes a pixel string, or it would be multiplied by 4 again: 3 is 12 points,
// and half of that is "6px". 10 × 1.15 = 11.5 rounds up to 12. Factor 1 returns the value
// untouched.
test.each([
  [3, 1, 3],
  [3, 0.5, '6px'],
  ['-2', 0.5, '-4px'],
  ['10px', 1.15, '12px'],
  ['auto', 0.5, 'auto'],
  [{ base: 2, md: 4 }, 0.5, { base: '4px', md: '8px' }],
])('scaling the space %j by %d returns %j', (value, factor, scaled) => {
  expect(scaleSpace(value, factor)).toEqual(scaled);
});

test('a converted shadow has no `elevation`, and a later style without a shadow removes an earlier shadow', () => {
  const tinted = {
    shadowColor: '#3B2F8F',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.1,
    shadowRadius: 12,
    elevation: 2,
  };
  expect(withBoxShadow(tinted)).toEqual({ boxShadow: '0px 4px 12px rgba(59, 47, 143, 0.1)' });
  // The styles are merged before the conversion, so the later opacity of 0 wins and the remaining
  // shadow properties are dropped with it.
  expect(withBoxShadow([tinted, { shadowOpacity: 0 }])).toEqual({});
});

test('printed content ignores the theme', () => {
  setActiveTheme('mono');
  render(
    <PrintSafeContext value>
      <Box rounded="2xl" />
    </PrintSafeContext>,
  );
  // The `mono` theme would make this radius 0, as the table above shows.
  expect(screen.toJSON()).toHaveStyle({ borderRadius: 16 });
});

test('a button has its pressed look while pressed, and ignores taps while it loads', () => {
  setActiveTheme('classic');
  const onPress = jest.fn();
  const button = (isLoading: boolean) => (
    <Button bg="red" _pressed={{ bg: 'blue', _text: { color: 'yellow' } }} isLoadingText="Wait" {...{ isLoading, onPress }}>
      Go
    </Button>
  );
  render(button(false), { wrapper });
  fireEvent(screen.getByRole('button'), 'pressIn');
  expect(screen.getByRole('button')).toHaveStyle({ backgroundColor: 'blue' });
  expect(screen.getByText('Go')).toHaveStyle({ color: 'yellow' });
  fireEvent(screen.getByRole('button'), 'pressOut');
  fireEvent.press(screen.getByText('Go'));
  screen.rerender(button(true));
  // The calls are counted after both taps, so a total of one shows that the first tap worked and
  // this one did not.
  fireEvent.press(screen.getByText('Wait'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('button')).toHaveStyle({ backgroundColor: 'red' });
});

test('a focused field has the theme’s colours for a selection', () => {
  setActiveTheme('neo');
  render(<Input placeholder="Find" />);
  fireEvent(screen.getByPlaceholderText('Find'), 'focus');
  expect(screen.toJSON()).toHaveStyle({ borderColor: '#000000', backgroundColor: '#FFD84D' });
  // The field is still focused after the rerender. Its own `_focus` now takes the place of the
  // theme's focused look.
  screen.rerender(<Input placeholder="Find" _focus={{ borderWidth: 5 }} />);
  expect(screen.toJSON()).toHaveStyle({ borderWidth: 5 });
  fireEvent(screen.getByPlaceholderText('Find'), 'blur');
  // The box's fixed border is 1 wide, so the 2 comes from the theme.
  expect(screen.toJSON()).toHaveStyle({ borderWidth: 2 });
});

test('a modal covers the till’s busy layer, so the modal renders its own layer', () => {
  render(
    <Modal isOpen>
      <ModalContent>
        <ModalHeader>Split</ModalHeader>
      </ModalContent>
    </Modal>,
    { wrapper },
  );
  // Hidden elements are included, so null means that no layer is rendered at all.
  const layer = () => screen.queryByTestId('busy-layer', { includeHiddenElements: true });
  expect(layer()).toBeNull();
  act(() => setLoader(true));
  expect(layer()).not.toBeNull();
  // The busy state outlives the rendered tree, so it is switched off again here.
  act(() => setLoader(false));
});
