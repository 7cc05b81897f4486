import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { usePathname, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useMemo } from 'react';
import { setApiSessionEndedHandler, setApiSetupRequiredHandler } from '@/core/api/client';
import { ranOutOfTime } from '@/core/api/send';
import { useAuthStore } from '@/core/session/authStore';
import { getUserDisplayName } from '@/core/session/displayName';
import { useSessionStore } from '@/core/session/displayStore';

const SECURITY = '/security';

/**
 * Without a connection a request fails at once, also in a browser, which would keep it for later: a page would look empty
 * meanwhile, and what somebody has long given up would still be done.
 */
const networkMode = 'always';

const retry = (failures: number, error: unknown) => failures < 1 && !ranOutOfTime(error);

const makeCache = () =>
  new QueryClient({
    defaultOptions: {
      queries: { staleTime: 30_000, refetchOnWindowFocus: false, refetchOnReconnect: true, retry, networkMode },
      mutations: { retry: 0, networkMode },
    },
  });

/** Holds what the back end has answered, and does what it demands of the session. */
export function AppProvider({ children }: { children: ReactNode }) {
  const router = useRouter();
  const path = usePathname();
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const user = useAuthStore((state) => state.user);
  const shop = useAuthStore((state) => state.shop);
  // biome-ignore lint/correctness/useExhaustiveDependencies: one a session, so that a late reply cannot write into the next user's
  const cache = useMemo(() => makeCache(), [isAuthenticated]);

  useEffect(() => {
    setApiSessionEndedHandler(() => useAuthStore.getState().endSession());
    return () => setApiSessionEndedHandler(null);
  }, []);

  useEffect(() => {
    // Whoever is there already may be typing the code that the back end waits for.
    setApiSetupRequiredHandler(() => path !== SECURITY && router.replace(SECURITY));
    return () => setApiSetupRequiredHandler(null);
  }, [path, router]);

  useEffect(() => {
    if (!user && !shop) return;
    useSessionStore.getState().syncFromAuth({
      displayName: getUserDisplayName(user),
      workspaceName: shop?.shop_name || 'Korvanta Admin',
      roleLabel: user?.staff_role || user?.auth_type || 'Owner',
      branchId: user?.branch_id,
    });
  }, [user, shop]);

  useEffect(() => {
    if (!isAuthenticated) return;
    // The next user finds nothing of this one.
    return () => {
      useSessionStore.getState().reset();
      cache.clear();
    };
  }, [isAuthenticated, cache]);

  return <QueryClientProvider client={cache}>{children}</QueryClientProvider>;
}
