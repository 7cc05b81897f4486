import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { press } from '@/testing/person';
import { renderKit } from '@/testing/renderKit';
import type { CrudOption, CrudValue } from './OptionField';
import { CrudMultiSelectField, CrudSelectField } from './SelectFields';

const branches: CrudOption[] = [
  { value: 4, label: 'Bandung' },
  { value: '5', label: 'Bogor' },
  { value: 6, label: 'Denpasar' },
];
const isChosen = async (name: string) => (await screen.findByLabelText(name)).props.accessibilityState.selected;

const onChange = jest.fn();
function Form() {
  const [value, setValue] = useState<CrudValue>(5);
  const change = (next: CrudValue) => {
    onChange(next);
    setValue(next);
  };
  return <CrudSelectField label="Cabang" value={value} options={branches} onChange={change} allowClear searchable />;
}

test('a select accepts its value as a text or a number, can search its options and can be cleared', async () => {
  renderKit(<Form />);
  expect(screen.getByText('Bogor')).toBeTruthy();
  await press('Cabang');
  expect(await isChosen('Bogor')).toBe(true);
  fireEvent.changeText(screen.getByLabelText('Cari'), ' DEN ');
  expect(screen.queryByLabelText('Bandung')).toBeNull();
  await press('Denpasar');
  expect(onChange).toHaveBeenLastCalledWith(6);

  await press('Cabang');
  expect(await isChosen('Bandung')).toBe(false);
  fireEvent.changeText(screen.getByLabelText('Cari'), 'xyz');
  expect(screen.getByText('Tidak ditemukan')).toBeTruthy();
  await press('Tidak ada');
  expect(onChange).toHaveBeenLastCalledWith(null);
  expect(screen.getByText('Pilih salah satu')).toBeTruthy();
});

test('a value that is not in the list is not shown as "none"', () => {
  renderKit(<CrudSelectField label="Cabang" value={8} options={branches} placeholder="Pusat" onChange={onChange} />);
  screen.getByText('#8 (tidak ada di daftar)');
});

test('while the options load, chosen records are not shown as "none"', () => {
  const optionsQuery = { isLoading: true, isLoadingError: false, refetch: jest.fn() };
  const props = { options: [], optionsQuery, placeholder: 'Pusat', onChange };
  renderKit(
    <>
      <CrudSelectField {...props} value={8} />
      <CrudMultiSelectField {...props} values={[4, 9]} />
    </>,
  );
  expect(screen.getAllByText('…')).toHaveLength(2);
});

test('if the options fail to load, chosen records are not shown as "none"', () => {
  const props = { options: [], placeholder: 'Pusat', onChange };
  const optionsQuery = { isLoading: false, isLoadingError: true, refetch: jest.fn() };
  renderKit(
    <>
      <CrudSelectField {...props} label="Cabang" value={8} optionsQuery={optionsQuery} />
      <CrudMultiSelectField {...props} label="Layanan" values={[4, 9]} optionsQuery={optionsQuery} />
    </>,
  );
  screen.getByText('#8');
  screen.getByText('#4, #9');
});

test('a long list renders more rows when the user scrolls near its end', async () => {
  const cities = Array.from({ length: 500 }, (_, i) => ({ value: i, label: `Kota ${i}` }));
  renderKit(<CrudSelectField label="Kota" value={499} options={cities} onChange={onChange} />);
  expect(screen.getByText('Kota 499')).toBeTruthy();
  await press('Kota');
  await screen.findByLabelText('Kota 0');
  const rows = () => screen.getAllByLabelText(/^Kota \d/).length;
  const firstCount = rows();
  expect(firstCount).toBeLessThan(100);
  const size = { contentSize: { width: 300, height: firstCount * 60 }, layoutMeasurement: { width: 300, height: 500 } };
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: 0, y }, ...size } });
  scrollTo(100);
  expect(rows()).toBe(firstCount);
  scrollTo(firstCount * 60 - 600);
  expect(rows()).toBeGreaterThan(firstCount);
  fireEvent.changeText(screen.getByLabelText('Cari'), 'kota 49');
  expect(rows()).toBe(11);
});

test('a multi-select removes a value both as a text and as a number, and keeps values that are not in the list', async () => {
  const onChange = jest.fn();
  renderKit(<CrudMultiSelectField label="Cabang" values={[9, 5, '5', 4]} options={branches} onChange={onChange} />);
  expect(screen.getByText('Bandung, Bogor')).toBeTruthy();
  await press('Cabang');
  await press('Bogor');
  expect(onChange).toHaveBeenLastCalledWith([9, 4]);
  await press('Denpasar');
  expect(onChange).toHaveBeenLastCalledWith([9, 5, '5', 4, 6]);
  await press('Hapus semua');
  expect(onChange).toHaveBeenLastCalledWith([]);
});
