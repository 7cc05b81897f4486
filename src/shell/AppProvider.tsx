import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { usePathname, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useMemo } from 'react';
import { setApiSessionEndedHandler, setApiSetupRequiredHandler } from '@/core/api/client';
import { ranOutOfTime } from '@/core/api/send';
import { useAuthStore } from '@/core/session/authStore';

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
    if (!isAuthenticated) return;
    // The next user finds nothing of this one.
    return () => cache.clear();
  }, [isAuthenticated, cache]);

  return <QueryClientProvider client={cache}>{children}</QueryClientProvider>;
}
