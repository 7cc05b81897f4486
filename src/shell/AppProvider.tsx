import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { usePathname, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useMemo } from 'react';
import { setApiSessionEndedHandler, setApiSetupRequiredHandler } from '@/core/api/client';
import { ranOutOfTime } from '@/core/api/send';
import { useAuthStore } from '@/core/session/authStore';
import { getUserDisplayName } from '@/core/session/displayName';
import { useSessionStore } from '@/core/session/displayStore';

/** This page opens if the back end requires a second factor. */
const SECURITY = '/security';

/** With the default mode, an offline browser would show empty pages, and send old writes later. */
const networkMode = 'always';

const retry = (failures: number, error: unknown) => failures < 1 && !ranOutOfTime(error);

const makeCache = () =>
  new QueryClient({
    defaultOptions: {
      queries: { staleTime: 30_000, refetchOnWindowFocus: false, refetchOnReconnect: true, retry, networkMode },
      mutations: { retry: 0, networkMode },
    },
  });

export function AppProvider({ children }: { children: ReactNode }) {
  const router = useRouter();
  const path = usePathname();
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const user = useAuthStore((state) => state.user);
  const shop = useAuthStore((state) => state.shop);
  // biome-ignore lint/correctness/useExhaustiveDependencies: one cache per session, so that a late response cannot reach the next user's cache
  const cache = useMemo(() => makeCache(), [isAuthenticated]);

  useEffect(() => {
    setApiSessionEndedHandler(() => useAuthStore.getState().endSession());
    return () => setApiSessionEndedHandler(null);
  }, []);

  useEffect(() => {
    // Do not reload the security page, because the user may be typing a code there.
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
    // The next user must not see data of this user.
    return () => {
      useSessionStore.getState().reset();
      cache.clear();
    };
  }, [isAuthenticated, cache]);

  return <QueryClientProvider client={cache}>{children}</QueryClientProvider>;
}
