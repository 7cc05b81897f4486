import { dashboardRoutes } from '@/core/i18n/routeTable';

/** The routes of the tab pages. */
export const dashboardTabRoutes = dashboardRoutes.filter((route) => route.inTabBar);
