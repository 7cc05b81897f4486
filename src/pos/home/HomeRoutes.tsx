import { late } from '@/kit/late';
import { useModule, useShopLabel } from '@/pos/data/shopModules';
import { isFnbShopType } from '@/pos/data/shopTypeRules';
import { useGlobalStore, useUserStore } from '@/pos/data/stores';
import { translateText } from '@/pos/language/translate';
import { useFeedRefresh } from '@/pos/notifications/useFeedRefresh';
import { TabToCome } from '@/pos/PlaceToCome';
import { SettingTab } from '@/pos/settings/SettingTab';
import { isKitchenRole } from '@/pos/signin/staff';
import { Home } from './HomeTab';
import { KitchenShell } from './KitchenShell';
import { createTabs } from './TabNavigator';
import type { TabName } from './tabs';

const NotificationPage = late(async () => (await import('@/pos/notifications/NotificationPage')).NotificationPage);

/** Where everyone who signs in at the till arrives. */
export function HomeRoutes() {
  const kitchen = useUserStore(({ user }) => isKitchenRole(user));
  return kitchen ? <KitchenShell /> : <FullHomeRoutes />;
}

const Tab = createTabs();

function FullHomeRoutes() {
  const language = useGlobalStore(({ state }) => state.language);
  const restaurant = useGlobalStore(({ state }) => isFnbShopType(state.shop_type));
  const checksIn = useModule('checkin');
  const checkin = useShopLabel('checkin_label');
  useFeedRefresh();

  const tab = (name: TabName, label: string, component: React.ComponentType) => (
    <Tab.Screen name={name} component={component} options={{ title: translateText(label, language) }} />
  );
  return (
    <Tab.Navigator>
      {tab('HomePos', 'Home', Home)}
      {tab('Transaction', 'Orders', TabToCome)}
      {restaurant && tab('KitchenDisplay', 'Kitchen', TabToCome)}
      {restaurant && tab('FnbTables', 'Tables', TabToCome)}
      {checksIn && tab('Checkin', checkin, TabToCome)}
      {tab('CustomersPos', 'Customers', TabToCome)}
      {tab('Products', 'Products', TabToCome)}
      {tab('Notifications', 'Alerts', NotificationPage)}
      {tab('Setting', 'Settings', SettingTab)}
    </Tab.Navigator>
  );
}
