import { reportPeriods } from '@/lib/time/reportPeriod';

/** The periods on the page of a report. The page that lists all reports has other names for its periods. */
export const REPORT_PERIODS = reportPeriods('today', '7d', '30d', 'year');
export const FIRST_PERIOD = REPORT_PERIODS[2];
