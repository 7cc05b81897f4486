import { router } from 'expo-router';
import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useEffect, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocale } from '@/core/i18n/localeStore';
import { FloatingTabBar } from '@/kit/FloatingTabBar';
import { usePressScale } from '@/kit/hooks/usePressScale';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { loadAhead } from '@/platform/net/loadAhead';
import { aiAction, bottomTabs } from '@/ui/frame/bottomTabs';
import { preloadSheets } from '@/ui/sheet/BottomSheet';

type Navigation = BottomTabBarProps['navigation'];

const openAi = () => router.push(aiAction.href);

export function RouterTabBar({ state: { routes, index }, navigation }: BottomTabBarProps) {
  const locale = useLocale();
  const { bottom } = useSafeAreaInsets();
  const current = routes[index].name;
  useTabPreparation(navigation);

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

  return <FloatingTabBar items={items} center={<AiButton />} bottomInset={bottom} />;
}

function AiButton() {
  const { color, radius, glow } = useUi();
  const { style, ...pressHandlers } = usePressScale(0.92);
  const buttonStyle = { backgroundColor: color.primary, borderRadius: Math.min(18, radius.card) };
  return (
    <Tap accessibilityLabel={aiAction.label} onPress={openAi} {...pressHandlers} pressedStyle={{}}>
      <Animated.View style={[styles.button, buttonStyle, glow, style]}>
        <Icon name={aiAction.icon} size={24} color={color.onPrimary} />
      </Animated.View>
    </Tap>
  );
}

/** Prepares the other tabs and the sheets, so that they open faster. */
function useTabPreparation(navigation: Navigation) {
  useEffect(() => {
    // Skip tabs that were opened above other pages, because each open copy of the tabs would prepare all its pages.
    if (navigation.getParent()?.canGoBack()) return;
    const prepare = (name: string) => {
      // Pass on the parameters. Without them, a tab that was opened by a link would forget which order it shows.
      const { params } = navigation.getState().routes.find((route) => route.name === name) ?? {};
      navigation.preload(name, params);
    };
    const steps = bottomTabs.slice(1).map((tab) => () => prepare(tab.name));
    steps.push(() => loadAhead(preloadSheets));
    let timer = setTimeout(function next() {
      // Wait while another page is open, because that page, such as the till, needs the processor.
      if (navigation.isFocused()) steps.shift()?.();
      if (steps.length > 0) timer = setTimeout(next, 700);
    }, 1500);
    return () => clearTimeout(timer);
  }, [navigation]);
}

const styles = StyleSheet.create({ button: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' } });
