import { useEffect, useEffectEvent, useState } from 'react';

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
    const timer = setTimeout(async () => {
      const outcome = await requestLatest().then(
        (data) => ({ data }),
        (error: unknown) => ({ error }),
      );
      if (isLatest) setPreview({ key, ...outcome });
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
