import { HOUR } from '@/lib/time/dates';

/** Sample rows are always fresh: they happened so many hours before the shop was opened. */
export const hoursAgo = (hours: number): string => new Date(Date.now() - hours * HOUR).toISOString();
