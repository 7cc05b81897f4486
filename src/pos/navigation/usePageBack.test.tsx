import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { onBackButton } from '@/platform/input/backButton';
import { usePageBack } from './usePageBack';

const Stack = createNativeStackNavigator();
const presses: string[] = [];
let setOrderBusy: (isOut: boolean) => void;

function Sale() {
  const [busy, setBusy] = useState(false);
  setOrderBusy = setBusy;
  usePageBack(() => presses.push(busy ? 'busy' : 'leave?'));
  return null;
}

const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test('the back button calls the topmost page first, also if the till has started with that page', async () => {
  jest.useFakeTimers();
  render(
    <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Home' }, { name: 'Sale' }] }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={() => null} />
        <Stack.Screen name="Sale" component={Sale} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(() => jest.runOnlyPendingTimersAsync());
  act(() => setOrderBusy(true));
  back();
  const removeListener = onBackButton(() => presses.push('above') > 0);
  act(() => setOrderBusy(false));
  await act(() => jest.runOnlyPendingTimersAsync());
  back();
  removeListener();
  back();
  expect(presses).toEqual(['busy', 'above', 'leave?']);
});
