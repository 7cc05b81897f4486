/*
 * Edits one commission rule row through a stored record. The result is the shared record form with
 * its own `save`, which goes through `write`, so the draft is checked before the request.
 */
import type { StoredRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/operations/commission';
import { type CommissionRuleDraft, draftError } from './ruleDraft';

export function useRulesForm<Row, Values extends CommissionRuleDraft, Payload>(
  record: StoredRecord<Row, Values, Payload>,
  row: Row,
  { isOpen = false } = {},
) {
  const t = useT();
  const locale = useLocale();
  const form = useRecordForm(record, { row, followsRow: true, isOpen });

  async function write() {
    const problem = draftError(form.values, locale);
    // The throw comes before `form.write()`, so a draft with a problem is not sent.
    if (problem) throw new Error(problem);
    return form.write();
  }

  return { ...form, save: () => form.save({ successMessage: t('commission.saved') }, write) };
}
