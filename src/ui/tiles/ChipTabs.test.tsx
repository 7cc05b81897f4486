import { fireEvent, screen } from '@testing-library/react-native';
import { renderKit } from '@/testing/renderKit';
import { ChipTabs, FilterChips } from './ChipTabs';

test('a tab is active only for a key of the same type, and calls onChange even if it is active', () => {
  const choose = jest.fn();
  const options = [
    { key: 2, label: 'Number' },
    { key: '2', label: 'Text' },
  ];
  renderKit(<ChipTabs options={options} value="2" onChange={choose} />);
  expect(screen.getByRole('button', { selected: true })).toHaveAccessibleName('Text');
  fireEvent.press(screen.getByText('Text'));
  expect(choose).toHaveBeenCalledWith('2');
});

test('filters show only counts above zero', () => {
  const options = [0, undefined, -2, 3].map((count, key) => ({ key, label: `Filter ${'abcd'[key]}`, count }));
  renderKit(<FilterChips options={options} value={0} onChange={() => {}} />);
  expect(screen.getAllByText(/\d/).map((bubble) => bubble.props.children)).toEqual([3]);
});
