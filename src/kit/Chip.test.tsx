/*
 * Checks the chips and, where they behave alike, the segmented control. The tests cover the
 * visible count, the colours of each tone, the reporting of a choice and the rules that a provider
 * can set. Expected colours come from tokens built here with `uiTokens`, not from fixed values.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { BENTO, PRIMARY, UI_FONTS } from '@/core/theme/palettes';
import { uiTokens } from '@/core/theme/tokens';
import { renderKit } from '@/testing/renderKit';
import { Chip, ChipRow } from './Chip';
import { KitProvider, type KitRules } from './KitProvider';
import { Segmented } from './Segmented';

// The expected text is the label directly followed by the count. A count of 0 must show, while an
// empty text or undefined must not. The name stays "Habis" in each case, as the count is not part
// of it.
test.each([
  [0, 'Habis0'],
  [12, 'Habis12'],
  ['', 'Habis'],
  [undefined, 'Habis'],
])('a chip with the count %p shows the text "%s"', (count, text) => {
  renderKit(<Chip label="Habis" count={count} />);
  expect(screen.getByRole('button', { name: 'Habis' })).toHaveTextContent(text);
});

const ui = uiTokens(BENTO, PRIMARY, UI_FONTS.plusJakarta);
const { color } = ui;
// An active warning chip swaps its colours: the strong tone moves from the text to the background.
test.each([
  ['default', true, color.ink, color.onInk],
  ['default', false, color.surface, color.muted],
  ['warning', true, color.warning, color.onDanger],
  ['warning', false, color.warningSoft, color.warning],
  ['danger', false, color.dangerSoft, color.danger],
] as const)('a chip with the tone "%s" and `active` %p has the right colours', (tone, active, fill, text) => {
  renderKit(<Chip label="Stok" tone={tone} active={active} />);
  expect(screen.getByRole('button')).toHaveStyle({ backgroundColor: fill });
  expect(screen.getByText('Stok')).toHaveStyle({ color: text });
});

// Both components must keep the same contract, so the tests run once for each, with the name of
// the prop and the expected role as parameters.
describe.each([
  ['ChipRow', ChipRow, 'items', 'button'],
  ['Segmented', Segmented, 'options', 'tab'],
] as const)('%s', (_, Choice, name, role) => {
  // biome-ignore lint/suspicious/noExplicitAny: the prop with the choices has a different name in each component
  const Any = Choice as any;
  // One key is a text and the other a number, so the tests notice if a component converts keys
  // before it reports or compares them.
  const choices = {
    [name]: [
      { key: '1', label: 'Satu' },
      { key: 2, label: 'Dua' },
    ],
  };

  // The selected choice is pressed first, which gives the calls [2] and then ['1']. A component
  // that skips the current choice would lose the first call.
  test('marks the selected choice, and a tap reports the key of any choice, even the selected one', () => {
    const onChange = jest.fn();
    renderKit(<Any {...choices} value={2} onChange={onChange} />);
    const chosen = screen.getByRole(role, { selected: true });
    expect(chosen).toHaveAccessibleName('Dua');
    fireEvent.press(chosen);
    fireEvent.press(screen.getByRole(role, { name: 'Satu' }));
    expect(onChange.mock.calls).toEqual([[2], ['1']]);
  });

  test('the number 1 does not select the choice with the key "1"', () => {
    renderKit(<Any {...choices} value={1} onChange={jest.fn()} />);
    expect(screen.queryByRole(role, { selected: true })).toBeNull();
  });
});

// The provider is rendered directly here, because the test needs its own rules. The cast allows an
// object with just the two rules that a chip row reads.
test('chips follow the rules of their provider', () => {
  const rules = { chipRole: 'tab', chosenCount: () => ({ bg: 'white', fg: 'red' }) } as unknown as KitRules;
  render(
    <KitProvider ui={ui} rules={rules}>
      <ChipRow items={[{ key: 1, label: 'Meja', count: 3 }]} value={1} onChange={jest.fn()} />
    </KitProvider>,
  );
  expect(screen.getByRole('tab', { name: 'Meja' })).toBeSelected();
  expect(screen.getByText('3')).toHaveStyle({ color: 'red' });
});
