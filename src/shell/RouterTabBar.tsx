import { router } from 'expo-router';
import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useEffect, useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { loadAhead } from '@/platform/loadAhead';
import { aiAction, bottomTabs } from '@/ui/frame/bottomTabs';
import { preloadSheets } from '@/ui/sheet/BottomSheet';
import { FloatingTabBar } from './FloatingTabBar';

type Navigation = BottomTabBarProps['navigation'];

const openAi = () => router.push(aiAction.href);

/** Tells the drawn bar what the navigator shows, and the navigator what was pressed. */
export function RouterTabBar({ state: { routes, index }, navigation }: BottomTabBarProps) {
  const locale = useLocaleStore((store) => store.locale);
  const { bottom } = useSafeAreaInsets();
  const current = routes[index].name;
  useReadyTabs(navigation);

  const items = useMemo(
    () =>
      bottomTabs.map(({ name, icon, label }) => ({
        key: name,
        label: label[locale],
        icon,
        focused: current === name || (name === 'shop' && current === 'reports'),
        onPress: () => {
          const route = routes.find((one) => one.name === name);
          if (!route) return;
          const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
          if (current !== name && !event.defaultPrevented) navigation.navigate(name, route.params);
        },
      })),
    [current, locale, navigation, routes],
  );

  return (
    <FloatingTabBar
      items={items}
      onCenter={openAi}
      centerIcon={aiAction.icon}
      centerLabel={aiAction.label}
      bottomInset={bottom}
    />
  );
}

/**
 * Makes the other tabs ready one by one once the first page has had its time, and then the sheets, so that they show
 * without a wait.
 */
function useReadyTabs(navigation: Navigation) {
  useEffect(() => {
    const prepare = (name: string) => {
      // Without its parameters, a tab that a link has opened would forget which order it shows.
      const { params } = navigation.getState().routes.find((route) => route.name === name) ?? {};
      navigation.preload(name, params);
    };
    const steps = bottomTabs.slice(1).map((tab) => () => prepare(tab.name));
    const timers = [...steps, () => loadAhead(preloadSheets)].map((step, k) => setTimeout(step, 1500 + k * 700));
    return () => timers.forEach(clearTimeout);
  }, [navigation]);
}
