import { useEffect, useEffectEvent, useState } from 'react';

type Preview<Result> = { key: string; data?: Result; error?: unknown };

/**
 * Asks the back end for a preview of a draft, after the draft has stayed the same for `delay` milliseconds. Each change of the
 * draft discards the previous preview, even if its response arrives later. If the draft is null, no request is sent.
 */
export function useDelayedPreview<Draft, Result>(draft: Draft | null, ask: (draft: Draft) => Promise<Result>, delay: number) {
  const key = draft === null ? null : JSON.stringify(draft);
  const [preview, setPreview] = useState<Preview<Result>>();
  const start = useEffectEvent(() => ask(draft as Draft));

  useEffect(() => {
    if (key === null) return;
    let counts = true;
    const timer = setTimeout(async () => {
      const outcome = await start().then(
        (data) => ({ data }),
        (error: unknown) => ({ error }),
      );
      if (counts) setPreview({ key, ...outcome });
    }, delay);
    return () => {
      counts = false;
      clearTimeout(timer);
      setPreview(undefined);
    };
  }, [key, delay]);

  const current = preview?.key === key ? preview : undefined;
  return { data: current?.data, error: current?.error, isPending: key !== null && !current };
}
