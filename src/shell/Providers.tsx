import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router';
import type { ReactNode } from 'react';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { AppProvider } from './AppProvider';

/**
 * The providers for all pages. The router provides the safe areas. Each sheet and the page with the tables of a restaurant have
 * their own root for gestures, because nothing else needs one.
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
