import type { AppLocale } from '@/lib/texts';
import { type RouteText, routeTexts } from '@/texts/routeTexts';

export type RouteEntry = {
  href: string;
  label: string;
  shortLabel: string;
  /** Whether the page is in `routes/(tabs)`. The header of such a page shows the shop's logo instead of a back arrow. */
  inTabBar: boolean;
  /** The page that the back arrow opens if there is no history. */
  parentHref?: string;
};

const TABS = ['/', '/sales', '/products', '/shop', '/reports'];

const MORE_MENU = '/shop';

const PARENTS_BY_PATH: Record<string, string> = {
  '/overview': '/reports',
  '/sales-performance': '/reports',
  '/product-performance': '/reports',
  '/customer-insights': '/reports',
  '/operations': '/reports',
  '/payments': '/reports',
  '/inventory-report': '/reports',
  '/promotions': '/reports',
  '/deliveries': '/reports',
  '/profit-loss': '/reports',
  '/notifications': '/',
  '/seller-detail': '/sellers',
  '/booking-detail': '/bookings',
  '/booking-staff-detail': '/booking-staff',
  '/stock-opname-session': '/stock-opname',
  '/purchase-order-form': '/purchase-orders',
  '/purchase-order-detail': '/purchase-orders',
  '/stock-transfer-form': '/stock-transfers',
  '/stock-transfer-detail': '/stock-transfers',
  '/bundle-editor': '/bundles',
  '/addon-recipe': '/recipes',
  '/product-recipe': '/recipes',
  '/receivable': '/receivables',
  '/customer-credit': '/receivables',
  '/credit-report': '/receivables',
  '/webhook-deliveries': '/webhooks',
  '/edit-profile': '/settings',
  '/change-password': '/settings',
};

const PARENTS_BY_PREFIX: [prefix: string, parent: string][] = [
  ['/product-', '/products'],
  ['/marketing-', '/marketing'],
];

const parentOf = (href: string): string | undefined => {
  if (TABS.includes(href)) return undefined;
  return PARENTS_BY_PATH[href] ?? PARENTS_BY_PREFIX.find(([prefix]) => href.startsWith(prefix))?.[1] ?? MORE_MENU;
};

const routeEntry = (href: string, text: RouteText): RouteEntry => ({
  href,
  ...text,
  inTabBar: TABS.includes(href),
  parentHref: parentOf(href),
});

/** The pages of the dashboard. The first page, home, is used for an unknown path. */
export const dashboardRoutes: RouteEntry[] = [
  ...Object.entries(routeTexts).map(([href, text]) => routeEntry(href, text.en)),
  routeEntry('/custom-domain', { label: 'Custom Domain', shortLabel: 'Domain' }),
  routeEntry('/edit-profile', { label: 'Edit Profile', shortLabel: 'Profile' }),
];

export const getRouteText = (path: string, locale: AppLocale): RouteText | undefined => routeTexts[path]?.[locale];

export const getCurrentRoute = (path: string): RouteEntry =>
  dashboardRoutes.find((route) => route.href === path) ?? dashboardRoutes[0];

export const getLocalizedRoute = (route: RouteEntry, locale: AppLocale): RouteEntry => ({
  ...route,
  ...getRouteText(route.href, locale),
});
