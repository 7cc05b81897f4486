import { storedRecord } from '@/core/api/storedRecord';
import { postRecord } from '../api';
import { schedulePayload, scheduleValues } from './plan';

/** A post of which only the time is edited. */
export const scheduleRecord = storedRecord({
  ...postRecord,
  values: scheduleValues,
  payload: schedulePayload,
  together: [['date', 'time']],
});
