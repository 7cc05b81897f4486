import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { useGlobalStore } from '@/pos/data/globalState';
import { socket } from '@/pos/data/realtime';
import { useUserStore } from '@/pos/data/session';
import { PosKit } from '@/pos/kit/PosKit';
import { testShop } from '@/testing/shop';
import { sessionOf } from './till';

const Stack = createNativeStackNavigator();
const EmptyPage = () => null;
export const navigation = createNavigationContainerRef();

/** Draws one page of the sample restaurant's till, in English. */
export async function openAtKenanga(Page: ComponentType, role = 'kasir') {
  const session = await sessionOf(`${role}@kenanga.test`);
  const { state, setState } = useGlobalStore.getState();
  setState({ ...state, ...session.shop, language: 'en', shop_currency: 'Rp' });
  useUserStore.getState().setUser(session);
  return render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Page" component={Page} />
        <Stack.Screen name="AddOrderPosPage" component={EmptyPage} />
      </Stack.Navigator>
    </NavigationContainer>,
    { wrapper: PosKit },
  );
}

export const receiveEvent = (event: string) =>
  act(async () => {
    for (const listener of socket.listeners(event)) listener();
  });

export const rowAtKenanga = (table: string, column: string, value: unknown) =>
  testShop()
    .store.rows(table)
    .findLast((row) => row.shop_id === 2 && row[column] === value)!;
