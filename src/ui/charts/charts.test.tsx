import { screen } from '@testing-library/react-native';
import { texts } from '@/testing/person';
import { renderKit } from '@/testing/renderKit';
import { BarChart } from './BarChart';
import { RankedList } from './RankedList';
import { StackedSplit } from './StackedSplit';

const points = (values: number[]) => values.map((value, i) => ({ label: `d${i}`, value }));

test.each([
  ['a chart of 3 bars shows the highest figure above its bar', [3, 1500, 20], ['1,5 rb', '1,5 rb', 'd0', 'd1', 'd2']],
  ['the scale of a chart without sales ends at 1', [0, 0], ['1', 'd0', 'd1']],
  ['a chart of 14 bars has a label for each bar', Array(14).fill(5), ['5', ...Array.from({ length: 14 }, (_, i) => `d${i}`)]],
  ['a chart of 30 bars has a label for every fifth bar', Array(30).fill(5), ['5', 'd0', 'd5', 'd10', 'd15', 'd20', 'd25']],
])('%s', (_, values, shown) => {
  renderKit(<BarChart data={points(values)} />);
  expect(texts()).toEqual(shown);
});

test('a divided bar leaves out values that are not above zero, and shows nothing if no value is left', () => {
  renderKit(<StackedSplit data={points([2, -5, 0, 1])} formatValue={(value) => `${value} x`} />);
  expect(texts()).toEqual(['d0', '67%', '2 x', 'd3', '33%', '1 x']);
  screen.rerender(<StackedSplit data={points([0, -5])} formatValue={String} />);
  expect(screen.toJSON()).toBeNull();
});

test('a ranked list shows the first items without sorting them', () => {
  const data = [1, 9, 5].map((value) => ({ label: `Item ${value}`, value, display: `Rp ${value}` }));
  renderKit(<RankedList data={data} limit={2} />);
  expect(texts()).toEqual(['1', 'Item 1', 'Rp 1', '2', 'Item 9', 'Rp 9']);
});
