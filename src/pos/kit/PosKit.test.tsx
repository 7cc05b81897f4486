/*
 * Tests how theme settings reach the screen through PosKit, and which values `uiTokens` computes
 * from a theme. The first tests render shared components inside PosKit and read their styles and
 * states. The later ones call `uiTokens` directly and need no rendering. The active theme outlives
 * a single test, so it is set again before each one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Chip } from '@/kit/Chip';
import { Field } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { setActivePrimary, setActiveTheme } from '@/pos/theme/active';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { getPosTheme } from '@/pos/theme/themes';
import { PosKit } from './PosKit';
import { uiTokens } from './tokens';

const draw = (element: ReactElement) => render(element, { wrapper: PosKit });
beforeEach(() => setActiveTheme('bento', '#4945FF'));

const Accent = () => <Txt>{useUi().color.accent}</Txt>;

// Under bento, the yellow #FACC15 is darkened to #7D660B for use as an accent, while midnight
// shows it unchanged. The last step passes no colour, so it also proves that a change of theme
// keeps the shop's colour.
test('colours change at once with the theme and the shop’s colour', () => {
  draw(<Accent />);
  screen.getByText('#4945FF');
  act(() => setActivePrimary('#FACC15'));
  screen.getByText('#7D660B');
  act(() => setActiveTheme('midnight'));
  screen.getByText('#FACC15');
});

/**
 * Merges nested style arrays into one object, so that a test can check that a style is absent.
 */
const styleOf = (element: { props: { style?: unknown } } | null) => StyleSheet.flatten(element?.props.style as TextStyle);

test('the till’s components differ from the dashboard’s in these styles', () => {
  const { color, radius } = uiTokens(getPosTheme('bento'));
  draw(
    <View>
      <Button label="Simpan" />
      <Button label="Kecil" size="sm" />
      <Chip label="Nomor 4" active count={3} />
      <Card>
        <Field label="Sebutan" error="Wajib diisi" />
      </Card>
      <StatusPill label="Beres sudah" />
    </View>,
  );
  expect(screen.getByRole('button', { name: 'Simpan' })).toHaveStyle({ height: 46, borderRadius: 20 });
  expect(screen.getByRole('button', { name: 'Kecil' })).toHaveStyle({ borderRadius: radius.button });
  expect(screen.getByRole('button', { name: 'Nomor 4' })).toBeSelected();
  expect(screen.getByText('3')).toHaveStyle({ color: color.onInk });
  expect(screen.getByText('Sebutan')).toHaveStyle({ color: color.text });
  expect(styleOf(screen.getByText('Sebutan')).lineHeight).toBeUndefined();
  expect(screen.getByText('Beres sudah').props.maxFontSizeMultiplier).toBe(1.15);
});

test('an element that is selected and disabled tells screen readers both, and ignores taps', () => {
  const press = jest.fn();
  draw(<Tap disabled accessibilityLabel="Nomor 4" accessibilityState={{ selected: true }} onPress={press} />);
  // The query itself checks both states: it throws unless the button is reported as selected and
  // disabled.
  fireEvent.press(screen.getByRole('button', { name: 'Nomor 4', selected: true, disabled: true }));
  expect(press).not.toHaveBeenCalled();
});

/**
 * `uiTokens` can return an object that it made earlier, as the next test shows. The random id
 * keeps a changed theme from being taken for the plain bento theme or for another case.
 */
const tokens = (change: Partial<PosTheme>, primary?: string) =>
  uiTokens({ ...getPosTheme('bento'), ...change, id: `${Math.random()}` as never }, primary);

test('a light theme has the right colours and text sizes', () => {
  const ui = uiTokens(getPosTheme('catalog'));
  // Passing the theme's default colour explicitly must give the very same object as leaving it
  // out.
  expect(uiTokens(getPosTheme('catalog'), '#4945FF')).toBe(ui);
  expect(ui.color).toMatchObject({
    primarySoft: '#EDECFF',
    primarySofter: '#F4F4FF',
    accent: '#4945FF',
    highlight: '#ADABFF',
    onHighlight: '#000000',
    onPrimary: '#FFFFFF',
  });
  expect(uiTokens(getPosTheme('touch')).size).toEqual({ display: 35, title: 22, heading: 18.5, body: 15.5, small: 14, tiny: 12 });
});

test.each([
  [{ style: 'soft' }, [6, 18, 3], [3, 9, 1], [10, 29, 3]],
  [{ style: 'tinted', y: 0 }, [6, 18, 3], [3, 9, 1], [10, 29, 3]],
  [{ style: 'hard', offset: 4 }, [4, 0, 0], [4, 0, 0], [4, 0, 0]],
  [{ style: 'none' }, [0, 0, 0], [0, 0, 0], [0, 0, 0]],
] as const)('the theme setting %j results in the right shadows', (shadow, ...expected) => {
  const { lift, liftSm, liftLg } = tokens({ shadow });
  // Reduces each shadow to offset, blur radius and elevation, in the order of the expected
  // triples. For example, a hard shadow with an offset of 4 must give [4, 0, 0] in all three
  // sizes, so it has no blur.
  const shadowSizes = [lift, liftSm, liftLg].map(({ shadowOffset, shadowRadius, elevation }) => [
    shadowOffset.height,
    shadowRadius,
    elevation,
  ]);
  expect(shadowSizes).toEqual(expected);
});
