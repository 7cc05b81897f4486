import { render, screen } from '@testing-library/react-native';
import { TextInput, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { useGlobalStore } from '@/pos/data/globalState';
import { PosKit } from '@/pos/kit/PosKit';
import { normalizeLanguage, translateNode, translateProps, translateText } from '@/pos/phrases/translate';
import { Text } from '@/pos/ui/native';
import { verbatim } from './current';
import { patchCreateElement } from './patchCreateElement';

test.each([
  [' Bahasa Indonesia ', 'id'],
  ['ID', 'id'],
  ['indo', 'id'],
  ['English', 'en'],
  ['fr', 'en'],
  ['', 'en'],
  [undefined, 'en'],
])('the language %j is read as %s', (value, language) => expect(normalizeLanguage(value)).toBe(language));

test('only texts that are in the phrase table as a whole are translated', () => {
  expect(translateText('Orders', 'id')).toBe('Pesanan');
  expect(translateText('Pesanan', 'en')).toBe('Orders');
  for (const text of ['Orders ', 'oRders', 'constructor', 5, null]) expect(translateText(text, 'id')).toBe(text);

  const list = ['Orders', 3, ['Home', null]];
  expect(translateNode(list, 'id')).toEqual(['Pesanan', 3, ['Beranda', null]]);
  expect(translateNode(list, 'en')).toBe(list);
  const props = { label: 'Orders', 'aria-label': 'Home', subtitle: 'Home', children: 'Kitchen' };
  expect(translateProps(props, 'id')).toEqual({ ...props, label: 'Pesanan', 'aria-label': 'Beranda', children: 'Dapur' });
  expect(translateProps(props, 'en')).toBe(props);
});

test("elements are translated to the till's language", () => {
  const { state, setState } = useGlobalStore.getState();
  setState({ ...state, language: 'id' });
  const textProps = { numberOfLines: 1 };
  render(
    <View accessibilityLabel="Settings">
      <Text>Orders</Text>
      <Text {...textProps} key="kitchen">
        Kitchen
      </Text>
      <TextInput placeholder="Search" />
    </View>,
  );
  for (const text of ['Pesanan', 'Dapur']) screen.getByText(text);
  screen.getByLabelText('Pengaturan');
  screen.getByPlaceholderText('Cari');
});

test.each([
  ['id', 'Service', 'Layanan'],
  ['en', 'Paket', 'Bundle'],
] as const)(
  'in the language %s, the product "%s" keeps its name, but the same word of the till becomes "%s"',
  (language, name, word) => {
    const { state, setState } = useGlobalStore.getState();
    setState({ ...state, language });
    render(
      <PosKit>
        <Text>{verbatim(name)}</Text>
        <Button label={verbatim(name)} />
        <Txt>{name}</Txt>
      </PosKit>,
    );
    expect(screen.getAllByText(new RegExp(`^${name}`))).toHaveLength(2);
    screen.getByRole('button', { name: new RegExp(`^${name}`) });
    screen.getByText(word);
  },
);

test('`createElement` is patched only once, and translates only while the till is active', () => {
  const create = jest.fn((...element) => element);
  const factory = { createElement: create };
  let active = true;
  for (const language of ['id', 'en'])
    patchCreateElement(
      factory,
      () => language,
      () => active,
    );
  expect(factory.createElement('Text', { title: 'Home' }, 'Orders', 2)).toEqual(['Text', { title: 'Beranda' }, 'Pesanan', 2]);
  active = false;
  expect(factory.createElement('Text', null, 'Orders')).toEqual(['Text', null, 'Orders']);
});
