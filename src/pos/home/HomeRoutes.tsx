/*
 * Decides what a signed-in user gets: kitchen staff get a shell with one page, everyone else the
 * tab navigator. The tabs follow from the shop's type and modules, and their translated titles
 * reach the tab buttons through the navigator.
 */
import { late } from '@/kit/late';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { useShopType } from '@/pos/data/shopFacts';
import { useModule, useShopLabel } from '@/pos/data/shopModules';
import { isFnbShopType } from '@/pos/goods/shopTypeRules';
import { verbatim } from '@/pos/language/current';
import type { TabName } from '@/pos/navigation/tabs';
import { useFeedRefresh } from '@/pos/notifications/useFeedRefresh';
import { translateText } from '@/pos/phrases/translate';
import { isKitchenRole } from '@/pos/signin/staff';
import { Home } from './Home';
import { KitchenDisplay, KitchenShell } from './KitchenShell';
import { createTabs } from './TabNavigator';

/**
 * The import runs inside the loader, so a page's module is not requested together with this one.
 * Home is imported directly, as it is the tab shown first.
 */
const OrdersTab = late(async () => (await import('@/pos/orders/list/OrdersTab')).OrdersTab);
const FnbTables = late(async () => (await import('@/pos/tables/FnbTables')).FnbTables);
const CheckinKiosk = late(async () => (await import('@/pos/checkin/CheckinKiosk')).default);
const CustomersPosPage = late(async () => (await import('@/pos/customers/CustomersPosPage')).CustomersPosPage);
const Products = late(async () => (await import('@/pos/catalog/Products')).Products);
const SettingPage = late(async () => (await import('@/pos/settings/SettingPage')).SettingPage);
const NotificationPage = late(async () => (await import('@/pos/notifications/NotificationPage')).NotificationPage);

/** The first screen after signing in. */
export function HomeRoutes() {
  const isKitchenStaff = useUserStore(({ user }) => isKitchenRole(user));
  return isKitchenStaff ? <KitchenShell /> : <FullHomeRoutes />;
}

/**
 * Created once, outside the components: a new navigator on each render would be a new component
 * type and would remount all tabs.
 */
const Tab = createTabs();

function FullHomeRoutes() {
  const language = useGlobalStore(({ state }) => state.language);
  const isRestaurant = isFnbShopType(useShopType());
  const hasCheckin = useModule('checkin');
  const checkinLabel = useShopLabel('checkin_label');
  useFeedRefresh();

  // A plain function, not a component, because a navigator accepts only screens, groups and
  // fragments as children. The order of the calls is the order of the tabs. A restaurant without
  // check-in gets eight tabs, a shop with neither gets six.
  const tab = (name: TabName, label: string, component: React.ComponentType) => (
    <Tab.Screen name={name} component={component} options={{ title: translateText(label, language) }} />
  );
  return (
    <Tab.Navigator>
      {tab('HomePos', 'Home', Home)}
      {tab('Transaction', 'Orders', OrdersTab)}
      {isRestaurant && tab('KitchenDisplay', 'Kitchen', KitchenDisplay)}
      {isRestaurant && tab('FnbTables', 'Tables', FnbTables)}
      {hasCheckin && tab('Checkin', verbatim(checkinLabel), CheckinKiosk)}
      {tab('CustomersPos', 'Customers', CustomersPosPage)}
      {tab('Products', 'Products', Products)}
      {tab('Notifications', 'Alerts', NotificationPage)}
      {tab('Setting', 'Settings', SettingPage)}
    </Tab.Navigator>
  );
}
