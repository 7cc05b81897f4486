import { fireEvent, render, screen } from '@testing-library/react-native';
import { PosKit } from '@/pos/kit/PosKit';
import { SearchBox } from './SearchBox';

const box = () => screen.getByPlaceholderText('Search or scan a product');

function scan(codes: string[], isSlow: boolean): string[] {
  const submitted: string[] = [];
  const onSubmit = (code: string) => submitted.push(code) > 0 && code !== '404';
  render(
    <PosKit>
      <SearchBox onQuery={() => {}} onSubmit={onSubmit} />
    </PosKit>,
  );
  let field = '';
  for (const code of codes) {
    // On a slow device, the previous code is still in the field.
    if (!isSlow) field = '';
    for (const key of code) {
      field += key;
      fireEvent.changeText(box(), field);
    }
    fireEvent(box(), 'submitEditing');
  }
  return submitted;
}

test.each([false, true])('each scanned code is reported separately, also after an unknown code (slow device: %s)', (isSlow) => {
  const codes = ['2001', '2001', '20012', '404', '2002'];
  expect(scan(codes, isSlow)).toEqual(codes);
  expect(box().props.value).toBe('');
});

test('an unknown text stays in the box and is selected', () => {
  scan(['404'], false);
  expect(box().props).toMatchObject({ value: '404', selection: { start: 0, end: 3 } });
});
