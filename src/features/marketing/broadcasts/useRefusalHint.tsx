import { useState } from 'react';
import { ApiError } from '@/core/api/envelope';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/marketing/waBroadcasts';
import { WaBroadcastError } from './errors';

/** Says what to do about a refusal for quota or template, for as long as that refusal stands in the form's banner. */
export function useRefusalHint(banner: string | null) {
  const t = useT();
  const { color } = useUi();
  const [refusal, setRefusal] = useState<WaBroadcastError>();

  /** For the `catch` of the form's write. */
  function note(error: unknown): never {
    // The kind of an HTTP failure comes from its message alone.
    const refusal = error instanceof ApiError ? new WaBroadcastError(error.message) : error;
    setRefusal(refusal instanceof WaBroadcastError ? refusal : undefined);
    throw error;
  }

  const box = refusal?.message === banner && refusal.kind !== 'other' && (
    <Notice tone="danger">
      <Txt v="small" color={color.danger}>
        {t(refusal.kind === 'quota' ? 'waBroadcasts.quotaHint' : 'waBroadcasts.templateHint')}
      </Txt>
    </Notice>
  );
  return { note, box };
}
