import { reportPeriods } from '@/lib/time/reportPeriod';

/** The periods of each single report; the tab that leads to them has its own names for them. */
export const REPORT_PERIODS = reportPeriods('today', '7d', '30d', 'year');
export const FIRST_PERIOD = REPORT_PERIODS[2];
