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

/** Every page of the app, for whom it is open to. */
export function GuardedStack() {
  const scheme = useColorScheme();
  const { background } = useTheme();
  const signedIn = useAuthStore((state) => state.isAuthenticated);
  return (
    <>
      <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
      <Stack
        // The stack itself stays: a redirect without it would start the whole app anew.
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
      <Guard signedIn={signedIn} />
    </>
  );
}

/**
 * Sends on whoever may not see the page. It stands behind the stack, which tells the router where a link has started the app:
 * until then every path is "/". And apart from it, which would be drawn again for each new path.
 */
function Guard({ signedIn }: { signedIn: boolean }) {
  const router = useRouter();
  const path = usePathname();
  const elsewhere = redirectFor(path, signedIn);
  const wasSignedIn = useRef(signedIn);

  useEffect(() => {
    const stays = signedIn && wasSignedIn.current;
    wasSignedIn.current = signedIn;
    if (!elsewhere) return;
    // No way back into what was open before, unless a link has led to the sign-in from the middle of some work.
    if (!stays && router.canDismiss()) router.dismissAll();
    router.replace(elsewhere);
  }, [elsewhere, signedIn, router]);

  return null;
}
