import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { renderKit } from '@/testing/renderKit';
import { Grid } from './Rows';
import { AppHeader, BottomBar, Screen, TabBarInsetProvider } from './Screen';

test('the back button replaces the avatar', () => {
  const onBack = jest.fn();
  renderKit(<AppHeader title="Pesanan" avatarText="TM" onBack={onBack} />);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(onBack).toHaveBeenCalled();
  expect(screen.queryByText('TM')).toBeNull();
  screen.rerender(<AppHeader title="Pesanan" avatarText="TM" />);
  screen.getByText('TM');
});

test('the bottom bar leaves room for the navigation bar of the device, and the content for the tab bar', () => {
  renderKit(
    <SafeAreaInsetsContext value={{ top: 0, left: 0, right: 0, bottom: 24 }}>
      <TabBarInsetProvider value={96}>
        <Screen
          footer={
            <BottomBar safeArea>
              <Text>Simpan</Text>
            </BottomBar>
          }
        >
          <Text>Isi</Text>
        </Screen>
      </TabBarInsetProvider>
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByText('Simpan').parent?.parent).toHaveStyle({ paddingBottom: 38 });
  expect(screen.UNSAFE_getByProps({ showsVerticalScrollIndicator: false }).props.contentContainerStyle).toContainEqual({
    paddingHorizontal: 16,
    paddingBottom: 120,
  });
});

test('a grid numbers its items in reading order, and its last row has as many cells as the others', () => {
  renderKit(<Grid data={['a', 'b', 'c', 'd', 'e']} renderItem={(item, index) => <Text>{`${item}${index}`}</Text>} />);
  expect(screen.getAllByText(/\w\d/).map((cell) => cell.props.children)).toEqual(['a0', 'b1', 'c2', 'd3', 'e4']);
  const rows = screen.toJSON() as unknown as { children: unknown[] }[];
  expect(rows.map((row) => row.children.length)).toEqual([2, 2, 2]);
});
