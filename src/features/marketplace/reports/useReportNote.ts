import { useState } from 'react';
import type { CustomerReport } from './records';

const draftOf = (report?: CustomerReport) => {
  const stored = report?.resolution_note ?? '';
  return { id: report?.id, stored, text: stored };
};

/** The note of a report in the editor. An unedited note follows the changes of colleagues. */
export function useReportNote(report: CustomerReport | undefined) {
  const [draft, setDraft] = useState(draftOf());
  const hasChanged = draft.text.trim() !== draft.stored.trim();
  const fresh = draftOf(report);
  if (report && fresh.id !== draft.id) setDraft(fresh);
  else if (report && fresh.stored !== draft.stored) setDraft(hasChanged ? { ...fresh, text: draft.text } : fresh);

  return {
    text: draft.text,
    hasChanged,
    /** The field with the note for a write. Empty if the user has not edited the note. */
    change: hasChanged ? { resolution_note: draft.text.trim() || null } : {},
    type: (text: string) => setDraft((current) => ({ ...current, text })),
    /** Replaces the typed note with the note of the `saved` report. */
    take: (saved: CustomerReport) => setDraft((current) => (current.id === saved.id ? draftOf(saved) : current)),
  };
}
