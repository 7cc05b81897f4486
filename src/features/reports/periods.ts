import { reportPeriods } from '@/lib/time/reportPeriod';

/** The periods on the page of a single report. The page that lists all reports uses other keys for the same periods. */
export const REPORT_PERIODS = reportPeriods('today', '7d', '30d', 'year');
export const FIRST_PERIOD = REPORT_PERIODS[2];
