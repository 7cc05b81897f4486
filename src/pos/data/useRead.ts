import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { rowsOf } from '@/lib/net/reply';
import { answerOf, type PosCallback } from './request';

/** A call with all its arguments but the callback; null while there is nothing to ask. Keep it in `useCallback`. */
export type Read<Data> = ((done: PosCallback<Data>) => void) | null;

type Known<Data> = { of: Read<Data>; data?: Data | null; loading: boolean; failed: boolean };

/**
 * What a read brings: asked at once, and again whenever it is another read. Only the latest answer counts, one that fails
 * leaves the earlier copy in sight, and the answer to another question is never shown.
 */
export function useRead<Data>(read: Read<Data>) {
  const [known, setKnown] = useState<Known<Data>>();
  const latest = useRef(0);
  const asked = useRef(read);
  // A write may call this long after it began: it then asks what is asked by now.
  const load = useCallback(async () => {
    const turn = ++latest.current;
    const read = asked.current;
    if (!read) return;
    setKnown((now) => ({ of: read, data: now?.of === read ? now.data : undefined, loading: true, failed: false }));
    const { data, error } = await answerOf(read);
    if (turn === latest.current)
      setKnown((now) => ({ of: read, data: error ? now?.data : data, loading: false, failed: !!error }));
  }, []);
  useEffect(() => {
    asked.current = read;
    load();
  }, [read, load]);
  const { data, loading, failed } = known?.of === read ? known : { data: undefined, loading: !!read, failed: false };
  return { data, loading, failed, load };
}

export function useRows<Row>(read: Read<Row[]>) {
  const { data, ...state } = useRead(read);
  return { rows: useMemo(() => rowsOf(data), [data]), ...state };
}

export type Rows<Row> = ReturnType<typeof useRows<Row>>;
