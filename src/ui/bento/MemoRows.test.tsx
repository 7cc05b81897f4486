/*
 * Checks which rows render again when the list changes. The test row writes its name to a shared
 * array on each render, and the test compares that array after each change.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Txt } from '@/kit/Txt';
import { renderKit } from '@/testing/renderKit';
import { MemoRows } from './MemoRows';

type Item = { id: number; name: string };
const renderedNames: string[] = [];

function Row({ row, unit, onOpen }: { row: Item; unit: string; onOpen: (id: number) => void }) {
  renderedNames.push(row.name);
  return <Txt onPress={() => onOpen(row.id)}>{`${row.name} ${unit}`}</Txt>;
}

test('only changed rows re-render, and an unchanged row still calls the latest handler of the page', () => {
  const [kopi, teh, gula] = ['Kopi', 'Teh', 'Gula'].map((name, id) => ({ id, name }));
  const [oldHandler, newHandler] = [jest.fn(), jest.fn()];
  const list = renderKit(<MemoRows rows={[kopi, teh]} Row={Row} unit="g" onOpen={oldHandler} />);
  const rerenderedNames = (rows: Item[], unit: string) => {
    // Empties the same array that `Row` fills. The result is that array too, so check it before
    // the next call.
    renderedNames.length = 0;
    list.rerender(<MemoRows rows={rows} Row={Row} unit={unit} onOpen={(id) => newHandler(id)} />);
    return renderedNames;
  };

  // Kopi moves to the second place and gets a new `onOpen` function, but keeps its id and its
  // object, so it does not render.
  expect(rerenderedNames([gula, kopi, { ...teh, name: 'Teh hijau' }], 'g')).toEqual(['Gula', 'Teh hijau']);
  fireEvent.press(screen.getByText('Kopi g'));
  expect([oldHandler.mock.calls, newHandler.mock.calls]).toEqual([[], [[kopi.id]]]);
  // `unit` is a prop of all rows, so a new unit renders both.
  expect(rerenderedNames([gula, kopi], 'kg')).toEqual(['Gula', 'Kopi']);
});
