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

const withIcon = ({ name, ...tab }: TabItem) => ({ ...tab, icon: name });

type Props = {
  tabs: TabItem[];
  open: (name: string) => void;
  children: ReactNode;
};

/** The frame around the tabs: a header, with a floating bar on phones and a side rail on tablets. */
export function ShellFrame({ tabs, open, children }: Props) {
  const { color } = useUi();
  const wide = useTablet();
  const shop = useGlobalStore(({ state }) => state);
  const session = useUserStore(({ user }) => user);
  const today = useTodayText(shop.language);
  const unread = useNotificationsStore(selectUnreadNotificationCount);
  const [more, setMore] = useState(false);
  if (wide && more) setMore(false);
  useEffect(() => {
    const idle = setTimeout(preloadSheet, 1500);
    return () => clearTimeout(idle);
  }, []);

  const say = (text: string) => translateText(text, shop.language);
  const staff = servingStaff(session);
  const serving = staff.name && `${say('Serving')}: ${staff.name}`;
  const current = tabs.find(({ focused }) => focused)!;
  const shopName = shop.shop_name || session.shop?.shop_name;
  const newSale = useNewSale();
  const openMore = useCallback(() => setMore(true), []);
  const openAlerts = useCallback(() => open('Notifications'), [open]);
  const openSettings = useCallback(() => open('Setting'), [open]);

  const inBar = ({ name }: TabItem) => PHONE_BAR.includes(name);
  const isLow = ({ name }: TabItem) => RAIL_BOTTOM.includes(name);
  const moreItem = { key: 'More', name: 'More', label: say('More'), focused: !inBar(current), onPress: openMore };

  // Both layouts have the tabs at the same position in the React tree, so the tabs keep their state when the device is rotated.
  return (
    <View style={[styles.fill, wide && styles.row, { backgroundColor: color.page }]}>
      {wide && (
        <SideRail
          items={tabs.filter((tab) => !isLow(tab))}
          bottomItems={tabs.filter(isLow)}
          onNewSale={newSale}
          userName={session.user?.fullname}
          roleText={roleLabel(staff.role) || 'Admin'}
          lockButton={<StaffLockButton />}
        />
      )}
      <View style={styles.fill}>
        <ShellHeader
          title={(current.name === 'HomePos' && verbatim(shopName)) || current.label}
          // On a phone, leave out the word "Serving". Beside a back button, leave out the name too. The "More" sheet shows both.
          subtitle={[today, wide ? serving : !isHosted() && staff.name].filter(Boolean).join(' · ')}
          shopName={shopName}
          logo={shop.shop_logo_full_url_s3 || shop.shop_logo_url_s3 || session.shop?.shop_logo_full_url_s3}
          unread={unread}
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
          items={[...tabs.filter(inBar), moreItem].map(withIcon)}
          drawIcon={routeIcon}
          center={<NewSaleButton size={56} iconSize={28} onPress={newSale} />}
        />
      )}
      <MoreSheet
        visible={more}
        onClose={() => setMore(false)}
        servingText={serving}
        lockButton={<StaffLockButton size={34} />}
        items={tabs
          .filter((tab) => !inBar(tab))
          .map((tab) => ({
            ...tab,
            hint:
              tab.name === 'Notifications' && unread > 0 ? formatTemplate(say('{count} unread'), { count: unread }) : undefined,
            onPress: () => {
              setMore(false);
              open(tab.name);
            },
          }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, row: { flexDirection: 'row' } });
