import { useRef } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { useCrudForm } from './useCrudForm';

/**
 * `useCrudForm` for a record that is sent back whole. It may have changed since the form began with it, on another phone or
 * by a save whose reply was lost: `overStored` reads it anew and gives `write` that, with only the edits laid over it.
 */
export function useStoredForm<Values extends object>(stored: Values) {
  const form = useCrudForm(stored);
  const known = useRef(stored);
  /** Until a save is confirmed, a field that was put back is an edit too: the first try may have arrived. */
  const edited = useRef(new Set<keyof Values>());

  const differingFrom = (other: Values) =>
    (Object.keys(other) as (keyof Values)[]).filter(
      (field) => JSON.stringify(other[field]) !== JSON.stringify(form.values[field]),
    );

  async function overStored(read: () => Promise<Values>, write: (values: Values) => Promise<unknown>) {
    for (const field of differingFrom(known.current)) edited.current.add(field);
    const now: Values = await readBeforeWrite(read);
    const news: Partial<Values> = {};
    for (const field of differingFrom(now)) if (!edited.current.has(field)) news[field] = now[field];
    known.current = { ...form.values, ...news };
    form.set(news);
    await write(known.current);
    edited.current.clear();
  }

  /** Begins anew with what a save has answered. */
  function restart(saved: Values) {
    known.current = saved;
    form.set(saved);
  }

  return { ...form, overStored, restart };
}
