import { useNavigation, useRouter } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute, type RouteEntry } from '@/core/i18n/routeTable';
import { unreadCount, useNotificationsQuery } from '@/core/notifications';
import { useShopIdentity } from '@/core/shop/identity';
import { MODULE_ROUTE_WORD, useShopWords } from '@/core/shop/shopWords';
import { AppHeader } from '@/kit/Screen';
import { tabLabel } from './bottomTabs';
import { ShellHeader, ShellIconButton } from './ShellHeader';
import { useScreenPath } from './useScreenPath';
import { useToday } from './useToday';

/** The header of a page: on a tab page with the shop's logo and the bell, on other pages with a back arrow and the title. */
export function PageHeader() {
  const path = useScreenPath();
  const locale = useLocale();
  const route = getLocalizedRoute(getCurrentRoute(path), locale);
  return route.inTabBar ? <TabPageHeader route={route} /> : <BackHeader route={route} />;
}

function BackHeader({ route }: { route: RouteEntry }) {
  const router = useRouter();
  const words = useShopWords(useLocale());
  const word = MODULE_ROUTE_WORD[route.href];
  const back = () => (router.canGoBack() ? router.back() : router.replace(route.parentHref ?? '/'));
  return <AppHeader title={word ? words[word] : route.label} onBack={back} style={{ paddingHorizontal: 0 }} />;
}

function TabPageHeader({ route }: { route: RouteEntry }) {
  const router = useRouter();
  const locale = useLocale();
  const { shopName, logoUri } = useShopIdentity();
  const unread = unreadCount(useNotificationsQuery().data ?? []);
  const tabTitle = tabLabel(route.href, locale) ?? route.label;
  const stack = useNavigation().getParent();
  const openSettings = () => router.push('/settings');
  function openNotifications() {
    const { routes, index } = stack?.getState() ?? { routes: [], index: 0 };
    // If the user came from the notifications page, go back to that page instead of adding a second one to the stack.
    if (routes[index - 1]?.name === 'notifications') router.dismiss();
    else router.push('/notifications');
  }
  return (
    <ShellHeader
      title={(route.href === '/' && shopName) || tabTitle}
      subtitle={useToday(locale)}
      shopName={shopName}
      shopLogo={logoUri}
      onShopPress={openSettings}
      shopLabel="Settings"
      right={
        <>
          {route.href === '/shop' && <ShellIconButton icon="settings" label="Settings" onPress={openSettings} />}
          <ShellIconButton
            icon="bell"
            badge={unread}
            label={unread ? `Notifications, ${unread} unread` : 'Notifications'}
            onPress={openNotifications}
          />
        </>
      }
    />
  );
}
