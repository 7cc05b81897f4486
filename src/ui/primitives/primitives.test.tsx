import { fireEvent, screen } from '@testing-library/react-native';
import { fontThemes } from '@/core/theme/fontThemes';
import { Colors } from '@/core/theme/themeColors';
import { Field } from '@/kit/Input';
import { OnSurfaceContext } from '@/kit/surface';
import { renderKit } from '@/testing/renderKit';
import { Button, ButtonText } from './ClassButton';
import { Input, InputField } from './ClassInput';
import { hstackStyle, textStyle, vstackStyle } from './classStyles';
import { Text } from './Text';
import { ThemedText } from './Themed';

const { bodySemibold, mono } = fontThemes.plusJakarta.native;

test.each([
  [hstackStyle({}), 'flex-row'],
  [hstackStyle({ space: 'sm', reversed: true }), 'flex-row gap-2 flex-row-reverse'],
  [vstackStyle({ space: '4xl', className: 'mine' }), 'flex-col gap-8 mine'],
  [textStyle({ size: 'md' }), 'font-body text-base leading-6'],
  [textStyle({ bold: true, sub: true }), 'font-body font-body-semibold align-sub text-xs'],
])('%s', (classes, expected) => expect(classes).toBe(expected));

test.each([
  ['a step sets size and line', <Text size="xl" key="a" />, { fontSize: 20, lineHeight: 28 }],
  [
    'a size of its own drops the step',
    <Text size="xl" style={{ fontSize: 18 }} key="b" />,
    { fontSize: 18, lineHeight: undefined },
  ],
  ['bold has its own face', <Text bold key="c" />, { fontFamily: bodySemibold }],
  ['a face of the caller wins', <Text bold style={[{ fontFamily: 'Mine' }]} key="d" />, { fontFamily: 'Mine' }],
])('Text: %s', (_, element, expected) => {
  renderKit(<element.type {...element.props}>Kopi</element.type>);
  expect(screen.getByText('Kopi')).toHaveStyle(expected);
});

test.each([
  ['linkPrimary', { color: Colors.light.accent, fontSize: 14 }],
  ['code', { fontFamily: mono, fontSize: 12, lineHeight: undefined, color: Colors.light.danger }],
  ['bodyBold', { fontSize: 14, lineHeight: 20, color: Colors.light.danger }],
])('ThemedText of type %s', (type, expected) => {
  renderKit(
    <ThemedText type={type} themeColor="danger">
      Kopi
    </ThemedText>,
  );
  expect(screen.getByText('Kopi')).toHaveStyle(expected);
});

test.each([{ disabled: true }, { isDisabled: true }])('a button with %p cannot be pressed', (off) => {
  const onPress = jest.fn();
  renderKit(
    <Button onPress={onPress} {...off}>
      <ButtonText>Ubah</ButtonText>
    </Button>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.getByRole('button')).toHaveStyle({ opacity: 0.5 });
});

test('a small outline button carries its look to its text', () => {
  renderKit(
    <Button variant="outline" size="sm">
      <ButtonText>Ubah</ButtonText>
    </Button>,
  );
  expect(screen.getByRole('button')).toHaveStyle({ minHeight: 36, borderRadius: 14, backgroundColor: '#FFFFFF' });
  expect(screen.getByText('Ubah')).toHaveStyle({ fontSize: 12.5, color: Colors.light.text });
});

test('a field around it names an input', () => {
  renderKit(
    <Field label="Harga">
      <Input>
        <InputField />
      </Input>
    </Field>,
  );
  screen.getByLabelText('Harga');
});

test.each([
  { onCard: true, border: { borderWidth: 1.5, borderColor: '#4945FF' } },
  { onCard: false, border: { borderWidth: 0 } },
])('a focused field on a card shows a border: $onCard', ({ onCard, border }) => {
  renderKit(
    <OnSurfaceContext value={onCard}>
      <Input testID="box">
        <InputField placeholder="Nama" />
      </Input>
    </OnSurfaceContext>,
  );
  fireEvent(screen.getByPlaceholderText('Nama'), 'focus');
  expect(screen.getByTestId('box')).toHaveStyle(border);
});
