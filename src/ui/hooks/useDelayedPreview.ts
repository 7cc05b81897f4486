import { useEffect, useEffectEvent, useState } from 'react';

type Answer<Result> = { key: string; data?: Result; error?: unknown };

/**
 * What the back end makes of a draft, asked once it has stayed the same for a while. An answer counts only for the draft
 * that it was asked for: any change drops it at once, and a late one revives nothing. Without a draft nothing is asked.
 */
export function useDelayedPreview<Draft, Result>(draft: Draft | null, ask: (draft: Draft) => Promise<Result>, delay: number) {
  const key = draft === null ? null : JSON.stringify(draft);
  const [answer, setAnswer] = useState<Answer<Result>>();
  const start = useEffectEvent(() => ask(draft as Draft));

  useEffect(() => {
    if (key === null) return;
    let counts = true;
    const timer = setTimeout(async () => {
      const outcome = await start().then(
        (data) => ({ data }),
        (error: unknown) => ({ error }),
      );
      if (counts) setAnswer({ key, ...outcome });
    }, delay);
    return () => {
      counts = false;
      clearTimeout(timer);
      setAnswer(undefined);
    };
  }, [key, delay]);

  const current = answer?.key === key ? answer : undefined;
  return { data: current?.data, error: current?.error, isPending: key !== null && !current };
}
