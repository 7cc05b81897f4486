import { HOUR } from '@/lib/time/dates';

/** Returns the time this many hours ago. With such times, the sample data are recent at each start. */
export const hoursAgo = (hours: number): string => new Date(Date.now() - hours * HOUR).toISOString();
