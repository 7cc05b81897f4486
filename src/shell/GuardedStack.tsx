import { Stack, usePathname, useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useRef } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { useTheme } from '@/core/theme/themeColors';
import { DoubleTapGuard } from './DoubleTapGuard';
import { PageBoundary } from './PageBoundary';
import { redirectFor } from './routeGuard';

const ANIMATIONS: Record<string, 'none' | 'fade'> = {
  '(tabs)': 'none',
  login: 'fade',
  register: 'fade',
  'forgot-password': 'fade',
};

/** All pages of the app. A signed-out user sees only pages that need no sign-in. */
export function GuardedStack() {
  const scheme = useColorScheme();
  const { background } = useTheme();
  const signedIn = useAuthStore((state) => state.isAuthenticated);
  return (
    <>
      <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
      <Stack
        // Hide only the page, not the stack, because a redirect without the stack would restart the app.
        screenLayout={({ children, route }) => (
          <DoubleTapGuard>
            <PageBoundary>{redirectFor(`/${route.name}`, signedIn) ? null : children}</PageBoundary>
          </DoubleTapGuard>
        )}
        screenOptions={({ route }) => ({
          headerShown: false,
          contentStyle: { backgroundColor: background },
          animation: ANIMATIONS[route.name] ?? 'ios_from_right',
        })}
      />
      {/* Place this after the stack, because the path is "/" until the stack has read the link that started the app. */}
      <Guard signedIn={signedIn} />
    </>
  );
}

/** Do not move this code into `GuardedStack`, because each new path would then re-render all pages. */
function Guard({ signedIn }: { signedIn: boolean }) {
  const router = useRouter();
  const path = usePathname();
  const redirect = redirectFor(path, signedIn);
  const wasSignedIn = useRef(signedIn);

  useEffect(() => {
    const staysSignedIn = signedIn && wasSignedIn.current;
    wasSignedIn.current = signedIn;
    if (!redirect) return;
    // Close the previous pages, so that the next user cannot go back to them.
    if (!staysSignedIn && router.canDismiss()) router.dismissAll();
    router.replace(redirect);
  }, [redirect, signedIn, router]);

  return null;
}
