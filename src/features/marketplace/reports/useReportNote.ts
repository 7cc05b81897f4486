import { useState } from 'react';
import type { CustomerReport } from './records';

const draftOf = (report?: CustomerReport) => {
  const stored = report?.resolution_note ?? '';
  return { id: report?.id, stored, text: stored };
};

/** A report's note while it is edited. Untouched, it follows what a colleague saves, and so is never written over that. */
export function useReportNote(report: CustomerReport | undefined) {
  const [draft, setDraft] = useState(draftOf());
  const hasChanged = draft.text.trim() !== draft.stored.trim();
  const fresh = draftOf(report);
  if (report && fresh.id !== draft.id) setDraft(fresh);
  else if (report && fresh.stored !== draft.stored) setDraft(hasChanged ? { ...fresh, text: draft.text } : fresh);

  return {
    text: draft.text,
    hasChanged,
    /** What a write carries of it. */
    change: hasChanged ? { resolution_note: draft.text.trim() || null } : {},
    type: (text: string) => setDraft((current) => ({ ...current, text })),
    /** Gives up what was typed for the note that this report has now. */
    take: (saved: CustomerReport) => setDraft((current) => (current.id === saved.id ? draftOf(saved) : current)),
  };
}
