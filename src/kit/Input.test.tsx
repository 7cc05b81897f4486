/*
 * Checks how a field, its input and the search field work together, as a user or a screen reader
 * meets them: elements are found by label, placeholder, text or role. The components are
 * controlled from outside, so the tests pass new props with `rerender` or look at the calls of
 * mock functions.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { renderKit } from '@/testing/renderKit';
import { Field, Input, SearchField } from './Input';

test('the label of a field names its input, and an error replaces the hint', () => {
  const onChangeText = jest.fn();
  const input = createRef<TextInput>();
  // Builds the same tree with or without an error, so that `rerender` updates the mounted field
  // instead of replacing it.
  const field = (error?: string) => (
    <Field label="Nama toko" hint="Tertulis di struk" error={error} required>
      <Input ref={input} onChangeText={onChangeText} error={error} />
    </Field>
  );
  renderKit(field());
  fireEvent.changeText(screen.getByLabelText('Nama toko'), 'Melati');
  expect(onChangeText).toHaveBeenCalledWith('Melati');
  // `Input` does not name `ref` among its own props. It reaches the `TextInput` with the remaining
  // ones, and this line fails if that spread is lost.
  expect(input.current?.focus).toBeDefined();
  screen.getByText('Tertulis di struk');

  screen.rerender(field('Wajib diisi'));
  screen.getByText('Wajib diisi');
  expect(screen.queryByText('Tertulis di struk')).toBeNull();
});

// The label from the context is set before the caller's props are spread, so an explicit label
// wins.
test('an input keeps its own accessibility label inside a field', () => {
  renderKit(
    <Field label="Harga">
      <Input accessibilityLabel="Harga jual" />
    </Field>,
  );
  screen.getByLabelText('Harga jual');
});

describe('SearchField', () => {
  const onChangeText = jest.fn();
  const onSubmit = jest.fn();
  const onScan = jest.fn();
  // The three mocks are shared by the tests below, so calls left over from one test would spoil
  // the counts of the next.
  beforeEach(() => jest.clearAllMocks());

  test('typing, the search key and the scan button each call their own function', () => {
    renderKit(<SearchField value="" onChangeText={onChangeText} onSubmit={onSubmit} onScan={onScan} />);
    const input = screen.getByPlaceholderText('Search');
    fireEvent.changeText(input, 'kopi');
    fireEvent(input, 'submitEditing', { nativeEvent: { text: 'kopi' } });
    fireEvent.press(screen.getByRole('button', { name: 'Scan barcode' }));
    // Comparing the full call lists shows that each function ran exactly once. `[[]]` means one
    // call without arguments, so the submit event is not passed on.
    expect([onChangeText.mock.calls, onSubmit.mock.calls, onScan.mock.calls]).toEqual([[['kopi']], [[]], [[]]]);
    // `value` is still empty, because the mock does not store the typed text, and the clear button
    // depends on `value`.
    expect(screen.queryByRole('button', { name: 'Clear search' })).toBeNull();
  });

  test('the clear button empties the text and does not start a search', () => {
    renderKit(<SearchField value="kopi" onChangeText={onChangeText} onSubmit={onSubmit} />);
    fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));
    expect(onChangeText).toHaveBeenCalledWith('');
    expect(onSubmit).not.toHaveBeenCalled();
    // Without `onScan` there is no scan button.
    expect(screen.queryByRole('button', { name: 'Scan barcode' })).toBeNull();
  });
});
