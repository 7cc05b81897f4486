import { fireEvent, screen } from '@testing-library/react-native';
import { Txt } from '@/kit/Txt';
import { renderKit } from '@/testing/renderKit';
import { MemoRows } from './MemoRows';

type Item = { id: number; name: string };
const drawn: string[] = [];

function Row({ row, unit, onOpen }: { row: Item; unit: string; onOpen: (id: number) => void }) {
  drawn.push(row.name);
  return <Txt onPress={() => onOpen(row.id)}>{`${row.name} ${unit}`}</Txt>;
}

test('only changed rows re-render, and an unchanged row still calls the latest handler of the page', () => {
  const [kopi, teh, gula] = ['Kopi', 'Teh', 'Gula'].map((name, id) => ({ id, name }));
  const [earlier, now] = [jest.fn(), jest.fn()];
  const list = renderKit(<MemoRows rows={[kopi, teh]} Row={Row} unit="g" onOpen={earlier} />);
  const drawnFor = (rows: Item[], unit: string) => {
    drawn.length = 0;
    list.rerender(<MemoRows rows={rows} Row={Row} unit={unit} onOpen={(id) => now(id)} />);
    return drawn;
  };

  expect(drawnFor([gula, kopi, { ...teh, name: 'Teh hijau' }], 'g')).toEqual(['Gula', 'Teh hijau']);
  fireEvent.press(screen.getByText('Kopi g'));
  expect([earlier.mock.calls, now.mock.calls]).toEqual([[], [[kopi.id]]]);
  expect(drawnFor([gula, kopi], 'kg')).toEqual(['Gula', 'Kopi']);
});
