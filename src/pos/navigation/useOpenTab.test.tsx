import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from 'react-native';
import type { RootStackParams } from './stackRoutes';
import { useOpenTab } from './useOpenTab';

const Stack = createNativeStackNavigator<RootStackParams>();
const Tabs = () => null;
function Page() {
  const openTab = useOpenTab();
  return <Button title="Orders" onPress={() => openTab('Transaction', { autoOpenSavedOrder: true })} />;
}

test('opening a tab from a page returns to the existing tabs instead of opening a second set of tabs', () => {
  const navigation = createNavigationContainerRef<RootStackParams>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="RootTab" component={Tabs} />
        <Stack.Screen name="CartPage" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const [{ key }] = navigation.getRootState()!.routes;
  act(() => navigation.navigate('CartPage'));
  fireEvent.press(screen.getByText(/orders/i));
  const params = { screen: 'Transaction', params: { autoOpenSavedOrder: true } };
  expect(navigation.getRootState()!.routes).toMatchObject([{ key, params }]);
});
