import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { PosKit } from '@/pos/kit/PosKit';
import { resetTill, signInAt } from '@/pos/testing/till';
import { testShop } from '@/testing/shop';
import { PosCatalogPanel } from './PosCatalogPanel';

testShop();
afterEach(resetTill);

test('while a phone’s keyboard is open, the products stay visible, without the toolbar above them', async () => {
  await signInAt('owner@melati.test');
  const ignore = () => {};
  render(
    <PosKit>
      <PosCatalogPanel
        isMobile
        estimatedWidth={360}
        paused={false}
        focusSearchSignal="ready"
        scannerDirectAddAllowed
        productNeedsDetailSelection={() => false}
        onPrimaryAction={ignore}
        onOpenProduct={ignore}
        onBack={ignore}
        openSavedOrderModal={ignore}
        setIsSideBarShow={ignore}
      />
    </PosKit>,
  );
  await screen.findAllByLabelText(/^Add /);
  const keyboard = (event: string) => act(() => void DeviceEventEmitter.emit(event, {}));
  keyboard('keyboardDidShow');
  expect(screen.getAllByLabelText(/^Add /).length).toBeGreaterThan(0);
  expect([screen.queryByText(/^\d+ products$/), screen.queryByLabelText('Compact')]).toEqual([null, null]);
  keyboard('keyboardDidHide');
  screen.getByText(/^\d+ products$/);
});
