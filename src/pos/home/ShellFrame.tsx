/*
 * Lays out the till around the open page and picks phone or tablet parts by the window width. The
 * tabs come from the navigator; shop, staff and unread count come from stores and go down to the
 * header, rail, bar and "More" sheet as props. Its own state is only whether the sheet is open.
 * Buttons in the header and tiles in the sheet change the tab through openTab, while the rail and
 * bar use each tab's own onPress.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FloatingTabBar } from '@/kit/FloatingTabBar';
import { useUi } from '@/kit/KitProvider';
import { TabBarInsetProvider } from '@/kit/Screen';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useNewSale } from '@/pos/cart/useNewSale';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { exitPos, isHosted } from '@/pos/host/bridge';
import { preloadSheet } from '@/pos/kit/Sheet';
import { useTablet } from '@/pos/kit/useTablet';
import { verbatim } from '@/pos/language/current';
import { PHONE_BAR, RAIL_BOTTOM, type TabItem } from '@/pos/navigation/tabs';
import { selectUnreadNotificationCount } from '@/pos/notifications/notificationList';
import { useNotificationsStore } from '@/pos/notifications/notificationStore';
import { translateText } from '@/pos/phrases/translate';
import { StaffLockButton } from '@/pos/signin/StaffLockButton';
import { roleLabel, servingStaff } from '@/pos/signin/staff';
import { MoreSheet } from './MoreSheet';
import { NewSaleButton } from './NewSaleButton';
import { routeIcon } from './routeIcon';
import { ShellHeader } from './ShellHeader';
import { SideRail } from './SideRail';
import { useTodayText } from './useTodayText';

/** The space that phone screens leave free at the bottom, so that the tab bar covers nothing. */
const TAB_BAR_INSET = 96;

/**
 * The floating bar expects the route name as "icon" and hands it to routeIcon to draw.
 */
const withIcon = ({ name, ...tab }: TabItem) => ({ ...tab, icon: name });

type Props = {
  tabs: TabItem[];
  openTab: (name: string) => void;
  children: ReactNode;
};

/** The frame around the tabs: a header, with a floating bar on phones and a side rail on tablets. */
export function ShellFrame({ tabs, openTab, children }: Props) {
  const { color } = useUi();
  const wide = useTablet();
  const shop = useGlobalStore(({ state }) => state);
  const session = useUserStore(({ user }) => user);
  const today = useTodayText(shop.language);
  const unreadCount = useNotificationsStore(selectUnreadNotificationCount);
  const [isMoreOpen, setIsMoreOpen] = useState(false);
  // Setting state during render makes React render again at once, before the children. The second
  // pass sees false, so this cannot loop. The sheet also stays closed when the window gets narrow
  // again.
  if (wide && isMoreOpen) setIsMoreOpen(false);
  useEffect(() => {
    // Loads the sheet 1.5 seconds after the frame appears, to keep it out of the first render.
    // Leaving earlier cancels the timer.
    const timer = setTimeout(preloadSheet, 1500);
    return () => clearTimeout(timer);
  }, []);

  const t = (text: string) => translateText(text, shop.language);
  const staff = servingStaff(session);
  // Without a staff name this stays falsy, and the header's filter drops it together with its
  // separator.
  const servingText = staff.name && `${t('Serving')}: ${staff.name}`;
  // The navigator marks the tab at its current index as focused, so there is one to find.
  const currentTab = tabs.find(({ focused }) => focused)!;
  const shopName = shop.shop_name || session.shop?.shop_name;
  const newSale = useNewSale();
  // These callbacks keep their identity between renders. The header is memoized and would
  // otherwise render each time the frame does.
  const openMore = useCallback(() => setIsMoreOpen(true), []);
  const openAlerts = useCallback(() => openTab('Notifications'), [openTab]);
  const openSettings = useCallback(() => openTab('Setting'), [openTab]);

  const isInPhoneBar = ({ name }: TabItem) => PHONE_BAR.includes(name);
  const isAtRailBottom = ({ name }: TabItem) => RAIL_BOTTOM.includes(name);
  // "More" is not a route; it only opens the sheet. It looks selected while the open tab is
  // outside the phone bar, for example "Customers".
  const moreItem = { key: 'More', name: 'More', label: t('More'), focused: !isInPhoneBar(currentTab), onPress: openMore };

  // Both layouts have the tabs at the same position in the React tree, so the tabs keep their state when the device is rotated.
  return (
    <View style={[styles.fill, wide && styles.row, { backgroundColor: color.page }]}>
      {wide && (
        <SideRail
          items={tabs.filter((tab) => !isAtRailBottom(tab))}
          bottomItems={tabs.filter(isAtRailBottom)}
          onNewSale={newSale}
          userName={session.user?.fullname}
          roleText={roleLabel(staff.role) || 'Admin'}
          lockButton={<StaffLockButton />}
        />
      )}
      <View style={styles.fill}>
        <ShellHeader
          title={(currentTab.name === 'HomePos' && verbatim(shopName)) || currentTab.label}
          // In the dashboard, a phone does not show the staff member's name, because the back button needs the space.
          subtitle={[today, wide ? servingText : !isHosted() && staff.name].filter(Boolean).join(' · ')}
          shopName={shopName}
          logo={shop.shop_logo_full_url_s3 || shop.shop_logo_url_s3 || session.shop?.shop_logo_full_url_s3}
          unreadCount={unreadCount}
          onAlerts={openAlerts}
          onSettings={openSettings}
          onExit={isHosted() ? exitPos : undefined}
        />
        <View style={styles.fill}>
          <TabBarInsetProvider value={wide ? 0 : TAB_BAR_INSET}>{children}</TabBarInsetProvider>
        </View>
      </View>
      {!wide && (
        <FloatingTabBar
          items={[...tabs.filter(isInPhoneBar), moreItem].map(withIcon)}
          drawIcon={routeIcon}
          center={<NewSaleButton size={56} iconSize={28} onPress={newSale} />}
        />
      )}
      <MoreSheet
        visible={isMoreOpen}
        onClose={() => setIsMoreOpen(false)}
        servingText={servingText}
        lockButton={<StaffLockButton size={34} />}
        items={tabs
          .filter((tab) => !isInPhoneBar(tab))
          .map((tab) => ({
            ...tab,
            hint:
              tab.name === 'Notifications' && unreadCount > 0
                ? formatTemplate(t('{count} unread'), { count: unreadCount })
                : undefined,
            // Replaces the tab's own onPress from the spread above. The sheet closes even if the
            // tile belongs to the tab that is already open.
            onPress: () => {
              setIsMoreOpen(false);
              openTab(tab.name);
            },
          }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, row: { flexDirection: 'row' } });
