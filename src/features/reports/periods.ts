import { reportPeriods } from '@/lib/time/reportPeriod';

/** The periods of the single reports. The list of reports has other names for them. */
export const REPORT_PERIODS = reportPeriods('today', '7d', '30d', 'year');
export const FIRST_PERIOD = REPORT_PERIODS[2];
