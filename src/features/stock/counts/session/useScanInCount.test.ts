import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { typedQuantity } from '@/lib/stepQuantity';
import { useScanInCount } from './useScanInCount';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a scan over the selected count', '5', true, '8991234567890', 10, '5', ['8991234567890']],
  ['a scan behind a typed count', '12', false, '8991234567890', 10, '12', ['8991234567890']],
  ['a scan in a line that is not counted', '', false, '00012345', 10, '', ['00012345']],
  ['a long count typed by hand', '5', true, '1250000', 200, '1250000', []],
  ['a short count typed fast', '5', true, '120', 10, '120', []],
  ['too large a count typed by hand', '', false, '123456789', 200, '10000000', []],
])('%s', (_, before, isSelected, keys, gap, count, scans) => {
  let now = 0;
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  const scanned: string[] = [];
  const { result } = renderHook(() => {
    const [count, setCount] = useState(before);
    return { count, setCount, ...useScanInCount(count, setCount, (code) => scanned.push(code)) };
  });

  [...keys].forEach((key, place) => {
    const { value, onTyped, setCount } = result.current;
    const typed = (isSelected && place === 0 ? '' : value) + key;
    act(() => {
      onTyped(typed);
      setCount(typedQuantity(typed, 10_000_000));
    });
    now += gap;
  });
  act(() => result.current.onSubmitEditing());

  expect([result.current.count, result.current.value, scanned]).toEqual([count, count, scans]);
});
