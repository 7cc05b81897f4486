/*
 * Picks the dashboard routes marked for the tab bar, once on import.
 */
import { dashboardRoutes } from '@/core/i18n/routeTable';

export const dashboardTabRoutes = dashboardRoutes.filter((route) => route.inTabBar);
