import { useState } from 'react';
import type { CustomerReport } from './records';

const draftOf = (report?: CustomerReport) => {
  const stored = report?.resolution_note ?? '';
  return { id: report?.id, stored, text: stored };
};

/** The note of a report in the editor. A colleague's change replaces the note, unless the user has edited it. */
export function useReportNote(report: CustomerReport | undefined) {
  const [draft, setDraft] = useState(draftOf());
  const hasChanged = draft.text.trim() !== draft.stored.trim();
  const storedDraft = draftOf(report);
  if (report && storedDraft.id !== draft.id) setDraft(storedDraft);
  else if (report && storedDraft.stored !== draft.stored)
    setDraft(hasChanged ? { ...storedDraft, text: draft.text } : storedDraft);

  return {
    text: draft.text,
    hasChanged,
    /** Contains the typed note for a write, or no field if the user has not edited the note. */
    change: hasChanged ? { resolution_note: draft.text.trim() || null } : {},
    setText: (text: string) => setDraft((current) => ({ ...current, text })),
    /** Replaces the typed note with the note of the `saved` report. */
    resetTo: (saved: CustomerReport) => setDraft((current) => (current.id === saved.id ? draftOf(saved) : current)),
  };
}
