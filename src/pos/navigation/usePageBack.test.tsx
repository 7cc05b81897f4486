import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { onBackButton } from '@/platform/input/backButton';
import { usePageBack } from './usePageBack';

const Stack = createNativeStackNavigator();
const heard: string[] = [];
let orderIsOut: (isOut: boolean) => void;

function Sale() {
  const [busy, setBusy] = useState(false);
  orderIsOut = setBusy;
  usePageBack(() => heard.push(busy ? 'busy' : 'leave?'));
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
  act(() => orderIsOut(true));
  back();
  const stop = onBackButton(() => heard.push('above') > 0);
  act(() => orderIsOut(false));
  await act(() => jest.runOnlyPendingTimersAsync());
  back();
  stop();
  back();
  expect(heard).toEqual(['busy', 'above', 'leave?']);
});
