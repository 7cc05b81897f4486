import { useQueryClient } from '@tanstack/react-query';
import { Tabs } from 'expo-router/js-tabs';
import { useTheme } from '@/core/theme/themeColors';
import { PageBoundary } from './PageBoundary';
import { RouterTabBar } from './RouterTabBar';

/** The tab pages. Each page is created on its first use, or earlier by `RouterTabBar`, and then keeps its state. */
export function TabsLayout() {
  const cache = useQueryClient();
  const { background } = useTheme();
  const refetchStale = () => {
    cache.refetchQueries({ type: 'active', stale: true });
  };
  return (
    <Tabs
      // The reports are opened from another tab, so "Back" must return to that tab.
      backBehavior="history"
      tabBar={(props) => <RouterTabBar {...props} />}
      screenListeners={{ focus: refetchStale }}
      screenLayout={({ children }) => <PageBoundary>{children}</PageBoundary>}
      screenOptions={{
        headerShown: false,
        // Without this line, the router loads the code of its own header, although no header is shown.
        header: () => null,
        lazy: true,
        freezeOnBlur: true,
        animation: 'none',
        sceneStyle: { backgroundColor: background },
      }}
    >
      <Tabs.Screen name="index" />
      <Tabs.Screen name="sales" />
      <Tabs.Screen name="products" />
      <Tabs.Screen name="shop" />
      <Tabs.Screen name="reports" options={{ href: null }} />
    </Tabs>
  );
}
