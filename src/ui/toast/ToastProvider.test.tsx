import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Modal, Text } from 'react-native';
import { renderKit } from '@/testing/renderKit';
import { BottomSheet } from '@/ui/sheet/BottomSheet';
import { ToastProvider, useToast } from './ToastProvider';

let toast: ReturnType<typeof useToast>;
function Page({ sheet = false }) {
  toast = useToast();
  return (
    <BottomSheet open={sheet} onClose={() => {}}>
      <Text>Isi</Text>
    </BottomSheet>
  );
}

const page = (sheet = false) => (
  <ToastProvider>
    <Page sheet={sheet} />
  </ToastProvider>
);
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const shownMessages = () => screen.queryAllByRole('alert').map((card) => card.findAllByType(Text).at(-1)?.props.children);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('toasts keep their order, and each disappears after its own time or after a tap', () => {
  renderKit(page());
  act(() => {
    toast.warning('Stok menipis');
    toast.success('Tersimpan');
    toast.success('Tersimpan');
    toast.show({ message: 'Sebentar', duration: 0 });
  });
  expect(shownMessages()).toEqual(['Stok menipis', 'Tersimpan', 'Tersimpan', 'Sebentar']);
  advanceTime(1);
  expect(shownMessages()).toEqual(['Stok menipis', 'Tersimpan', 'Tersimpan']);
  fireEvent.press(screen.getAllByRole('alert')[1]);
  expect(shownMessages()).toEqual(['Stok menipis', 'Tersimpan']);
  advanceTime(2999);
  expect(shownMessages()).toEqual(['Stok menipis']);
  advanceTime(2000);
  expect(shownMessages()).toEqual([]);
});

test('an open sheet shows the toasts itself, and the page shows them again after the sheet has closed', async () => {
  renderKit(page(true));
  await screen.findByText('Isi');
  act(() => toast.error('Gagal'));
  expect(shownMessages()).toEqual(['Gagal']);
  expect(within(screen.UNSAFE_getByType(Modal)).getByText('Gagal')).toBeOnTheScreen();
  screen.rerender(page(false));
  expect(screen.queryByText('Isi')).toBeNull();
  expect(shownMessages()).toEqual(['Gagal']);
});

test('toasts appear above a short sheet, but in their usual place over a sheet that fills the screen', async () => {
  renderKit(page(true));
  await screen.findByText('Isi');
  const placeSheetAt = (y: number) => fireEvent(screen.getByTestId('sheet'), 'layout', { nativeEvent: { layout: { y } } });
  placeSheetAt(400);
  expect(screen.getByTestId('toasts')).toHaveStyle({ top: 0, height: 392 });
  placeSheetAt(40);
  expect(screen.getByTestId('toasts')).not.toHaveStyle({ top: 0 });
});

test('outside a ToastProvider, useToast throws', () => {
  expect(() => renderKit(<Page />)).toThrow('useToast must be used within a ToastProvider');
});
