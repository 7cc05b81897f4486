import { storedRecord } from '@/core/api/storedRecord';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import '@/texts/marketing/marketingCalendar';
import { isPosted } from '../agenda';
import { postRecord } from '../api';
import { schedulePayload, scheduleValues } from './plan';

/** The record for the form that sets the planned date and time of a post. */
export const scheduleRecord = storedRecord({
  async read(id) {
    const post = await postRecord.read(id);
    // A new time would mark the published post as scheduled again.
    if (isPosted(post)) throw new Error(t(useLocaleStore.getState().locale, 'contentCalendar.goneOut'));
    return post;
  },
  update: postRecord.update,
  stale: postRecord.stale,
  values: scheduleValues,
  payload: schedulePayload,
  fieldGroups: [['date', 'time']],
});
