import { dashboardRoutes } from '@/core/i18n/routeTable';

/** The pages that the tab bar's group holds. */
export const dashboardTabRoutes = dashboardRoutes.filter((route) => route.inTabBar);
