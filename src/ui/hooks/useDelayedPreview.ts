import { useEffect, useEffectEvent, useState } from 'react';
import { isResultUnknown } from '@/core/api/send';

/** The pause before a failed request is repeated. The pause doubles with each failure. */
const FIRST_RETRY_PAUSE = 5_000;

type Preview<Result> = { key: string; data?: Result; error?: unknown };

/** Requests a preview of a draft after the draft has stayed the same for `delay` milliseconds. */
export function useDelayedPreview<Draft, Result>(
  draft: Draft | null,
  requestPreview: (draft: Draft) => Promise<Result>,
  delay: number,
) {
  const key = draft === null ? null : JSON.stringify(draft);
  const [preview, setPreview] = useState<Preview<Result>>();
  const requestLatest = useEffectEvent(() => requestPreview(draft as Draft));

  useEffect(() => {
    if (key === null) return;
    let isLatest = true;
    let retryPause = FIRST_RETRY_PAUSE;
    let timer = setTimeout(async function request() {
      const outcome: Omit<Preview<Result>, 'key'> = await requestLatest().then(
        (data) => ({ data }),
        (error: unknown) => ({ error }),
      );
      if (!isLatest) return;
      setPreview({ key, ...outcome });
      if (!isResultUnknown(outcome.error)) return;
      timer = setTimeout(request, retryPause);
      retryPause *= 2;
    }, delay);
    return () => {
      isLatest = false;
      clearTimeout(timer);
      setPreview(undefined);
    };
  }, [key, delay]);

  const current = preview?.key === key ? preview : undefined;
  return { data: current?.data, error: current?.error, isPending: key !== null && !current };
}
