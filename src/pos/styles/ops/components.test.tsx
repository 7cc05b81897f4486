/*
 * Renders the ops components inside `PosKit` and checks what a theme does to their children: the
 * colours of texts and icons, capitals in titles, and torn edges. Cases in which the caller's look
 * must survive stand beside cases in which the theme replaces it. Each test calls `draw` first and
 * then queries `screen`.
 */
import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Text as Glyph } from 'react-native';
import { Txt } from '@/kit/Txt';
import { PosKit } from '@/pos/kit/PosKit';
import { setActiveTheme } from '@/pos/theme/active';
import { HStack } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';
import { EdgeStrip } from '../ornaments/EdgeStrip';
import { OpsButton, OpsSheetPart, Surface } from './components';

function draw(theme: string, element: ReactElement) {
  // The theme has to be active before `render`, because the components read it while they render.
  setActiveTheme(theme);
  render(element, { wrapper: PosKit });
}

/**
 * The name is shown as text so that `getByText` finds the icon, and the colour is put in the
 * style, where `toHaveStyle` can read it.
 */
const Icon = ({ name, color }: { name: string; size: number; color?: string }) => <Glyph style={{ color }}>{name}</Glyph>;

test.each([
  ['mono', '#FFFFFF', '#FFFFFF'],
  ['classic', 'red', 'green'],
])('in the theme %s, the texts inside a button are %s and the icons %s', (theme, text, icon) => {
  draw(
    theme,
    <OpsButton kind="dark">
      <HStack>
        <Icon name="printer" size={16} color="green" />
        <Text style={{ color: 'red' }}>Go</Text>
      </HStack>
    </OpsButton>,
  );
  expect(screen.getByText('Go')).toHaveStyle({ color: text });
  expect(screen.getByText('printer')).toHaveStyle({ color: icon });
});

test('only the first large text of a header is written in capitals', () => {
  // `Surface` passes 20 as the smallest size of a title: 12 is below it, 20 just reaches it, and
  // 24 comes after the title was found.
  draw(
    'neo',
    <Surface level="hero">
      {[12, 20, 24].map((fontSize) => (
        <Text key={fontSize} style={[{ fontSize }]}>{`size ${fontSize}`}</Text>
      ))}
    </Surface>,
  );
  expect(screen.getByText('size 20')).toHaveStyle({ textTransform: 'uppercase' });
  for (const other of ['size 12', 'size 24']) expect(screen.getByText(other)).not.toHaveStyle({ textTransform: 'uppercase' });
});

test('the title of a sheet is also written in capitals if a component of the kit renders the title', () => {
  draw(
    'receipt',
    <OpsSheetPart>
      <Txt v="heading">Split bill</Txt>
    </OpsSheetPart>,
  );
  expect(screen.getByText('Split bill')).toHaveStyle({ textTransform: 'uppercase', letterSpacing: 1.5 });
});

test.each([
  ['receipt', {}, ['top', 'bottom']],
  ['receipt', { level: 'tile' }, ['bottom']],
  ['receipt', { space: 2 }, []],
  ['kawaii', {}, []],
] as const)('in the theme %s, a surface with the props %j has torn edges on the sides %j', (theme, props, sides) => {
  draw(theme, <Surface {...props} />);
  // `toEqual` also checks the order, since the top strip is rendered before the children and the
  // bottom strip after them.
  expect(screen.UNSAFE_queryAllByType(EdgeStrip).map((strip) => strip.props.side)).toEqual(sides);
});
