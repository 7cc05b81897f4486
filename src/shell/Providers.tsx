import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router';
import type { ReactNode } from 'react';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { AppProvider } from './AppProvider';

/** What every page relies on. Safe areas come from the router; only sheets need gestures, and bring their own root. */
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
