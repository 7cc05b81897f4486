import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Txt } from '@/kit/Txt';
import { renderKit } from '@/testing/renderKit';
import { useKeepPrevious, useLoadMore } from './paging';

function LocalList({ search }: { search: string }) {
  const { visible, button } = useLoadMore(Array.from({ length: 45 }), 20, [search]);
  return (
    <>
      <Txt>{`${visible.length} baris`}</Txt>
      {button}
    </>
  );
}

test('a long list grows by a page and starts again with a new search', () => {
  const list = renderKit(<LocalList search="" />);
  fireEvent.press(screen.getByText('Tampilkan lebih banyak · 25 lagi'));
  list.rerender(<LocalList search="" />);
  fireEvent.press(screen.getByText('Tampilkan lebih banyak · 5 lagi'));
  expect(screen.getByText('45 baris')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
  for (const search of ['kopi', '']) {
    list.rerender(<LocalList search={search} />);
    expect(screen.getByText('20 baris')).toBeTruthy();
  }
});

test('useKeepPrevious returns the last defined value; null counts as defined', () => {
  const hook = renderHook(useKeepPrevious<string | null>, { initialProps: 'A' });
  const resultFor = (value: string | null | undefined) => {
    hook.rerender(value as string);
    return hook.result.current;
  };
  expect([undefined, 'B', undefined, null, undefined].map(resultFor)).toEqual(['A', 'B', 'B', null, null]);
});
