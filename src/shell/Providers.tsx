import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router';
import type { ReactNode } from 'react';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { AppProvider } from './AppProvider';

/**
 * The providers for all pages. The router already provides the safe areas. Only sheets and the page with a restaurant's tables
 * need gestures, so each of them contains its own `GestureHandlerRootView`.
 */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <ThemeProvider value={useColorScheme() === 'dark' ? DarkTheme : DefaultTheme}>
      <DashboardKit>
        <AppProvider>
          <ToastProvider>{children}</ToastProvider>
        </AppProvider>
      </DashboardKit>
    </ThemeProvider>
  );
}
