import { useRef } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { useCrudForm } from './useCrudForm';

/**
 * `useCrudForm` for a record that is sent back whole. It may have changed since the form began with it, on another phone or
 * by a save whose reply was lost: `overStored` reads it anew and gives `write` that, with only the edits laid over it.
 * The fields of `together` mean nothing apart, like an amount and its unit: an edit of one counts for all.
 */
export function useStoredForm<Values extends object>(stored: Values, together: readonly (keyof NoInfer<Values>)[] = []) {
  const form = useCrudForm(stored);
  /** Until a save is confirmed, a field that was put back counts as `edited` too: the first try may have arrived. */
  const draft = useRef({ known: stored, edited: new Set<keyof Values>() });

  const differingFrom = (other: Values) =>
    (Object.keys(other) as (keyof Values)[]).filter(
      (field) => JSON.stringify(other[field]) !== JSON.stringify(form.values[field]),
    );

  async function overStored(read: () => Promise<Values>, write: (values: Values) => Promise<unknown>) {
    const mine = draft.current;
    for (const field of differingFrom(mine.known)) mine.edited.add(field);
    if (together.some((field) => mine.edited.has(field))) for (const field of together) mine.edited.add(field);
    const now: Values = await readBeforeWrite(read);
    const news: Partial<Values> = {};
    for (const field of differingFrom(now)) if (!mine.edited.has(field)) news[field] = now[field];
    mine.known = { ...form.values, ...news };
    if (mine === draft.current) form.set(news);
    await write(mine.known);
    mine.edited.clear();
  }

  /** Begins anew with what a save has answered. */
  function restart(saved: Values) {
    draft.current.known = saved;
    form.set(saved);
  }

  /** For a form over a list, which serves one record after another. */
  function open(record = stored) {
    draft.current = { known: record, edited: new Set() };
    form.open(record);
  }

  return { ...form, open, overStored, restart };
}

export type StoredForm<Values extends object> = ReturnType<typeof useStoredForm<Values>>;

export type RecordWrites<Values, Payload> = {
  readNow: (id: number) => Promise<Values>;
  payloadOf: (values: Values) => Payload;
  create: (payload: Payload) => Promise<unknown>;
  update: (change: { id: number; payload: Payload }) => Promise<unknown>;
};

/** What such a form writes: with an id its edits over that record, without one a new record. */
export function writeRecord<Values extends { id?: number }, Payload>(
  form: StoredForm<Values>,
  { readNow, payloadOf, create, update }: RecordWrites<Values, Payload>,
) {
  const { id } = form.values;
  if (!id) return create(payloadOf(form.values));
  return form.overStored(
    () => readNow(id),
    (values) => update({ id, payload: payloadOf(values) }),
  );
}
