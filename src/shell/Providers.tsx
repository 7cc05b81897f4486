import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router';
import type { ReactNode } from 'react';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { AppProvider } from './AppProvider';

/**
 * Do not add `GestureHandlerRootView` here. Pages and sheets with gestures contain their own, so that the app starts faster.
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
