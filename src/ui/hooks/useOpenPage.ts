import { type Href, useRouter } from 'expo-router';
import { useCallback } from 'react';

const TABS = ['/', '/sales', '/products', '/shop', '/reports'];

const isTab = (page: Href) => TABS.includes((typeof page === 'string' ? page : page.pathname).split('?')[0]);

/** Opens a page that may be one of the tabs. To those it goes back: a push from outside would lay a second set over them. */
export function useOpenPage() {
  const router = useRouter();
  return useCallback((page: Href) => (isTab(page) && router.canDismiss() ? router.dismissTo(page) : router.push(page)), [router]);
}
