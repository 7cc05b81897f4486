import { HOUR } from '@/lib/time/dates';

/** Sample rows are dated relative to the start of the sample shop, so that they are always recent. */
export const hoursAgo = (hours: number): string => new Date(Date.now() - hours * HOUR).toISOString();
