/*
 * Checks through rendered output that a theme's look reaches the screen: a segment's role, press
 * and label colour, and the texts of an empty list in every listed theme.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { POS_THEME_IDS } from '@/lib/shop/themeIds';
import { PosKit } from '@/pos/kit/PosKit';
import { setActiveTheme } from '@/pos/theme/active';
import { OpsSegment } from './components';
import { OpsEmpty } from './OpsEmpty';

// Icons draw nothing here, so the search for all texts below can't pick up any from them.
jest.mock('@/pos/kit/OutlinedIcon', () => ({ OutlinedIcon: () => null }));

/**
 * The theme has to be set first, because components read it while rendering.
 */
function draw(theme: string, element: ReactElement) {
  setActiveTheme(theme);
  render(element, { wrapper: PosKit });
}

test('a segment can be pressed, tells screen readers that it is selected, and colours its label', () => {
  const onPress = jest.fn();
  // The caller asks for red, but the white of the active `mono` look must win.
  draw(
    'mono',
    <OpsSegment active onPress={onPress} _text={{ color: 'red' }}>
      Evenly
    </OpsSegment>,
  );
  // `getByRole` throws without a match, so this line also checks the role and the selected state.
  fireEvent.press(screen.getByRole('button', { selected: true }));
  expect(onPress).toHaveBeenCalled();
  expect(screen.getByText('Evenly')).toHaveStyle({ color: '#FFFFFF' });
});

test.each(POS_THEME_IDS)('an empty list shows its message in the theme %s', (theme) => {
  draw(theme, <OpsEmpty message="No bills" hint="They show here" />);
  // The whole list is compared, so an extra text or a changed order fails too. The classic theme
  // ignores both props and shows its own word.
  expect(screen.getAllByText(/./).map((text) => text.props.children)).toEqual(
    theme === 'classic' ? ['Empty'] : ['No bills', 'They show here'],
  );
});
