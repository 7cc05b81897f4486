import { useState } from 'react';
import { ApiError } from '@/core/api/envelope';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/marketing/waBroadcasts';
import { WaBroadcastError } from './errors';

/** `box` tells the user what to do if the back end refuses a broadcast because of the quota or the template. */
export function useRefusalHint(formError: string | null) {
  const t = useT();
  const { color } = useUi();
  const [refusal, setRefusal] = useState<WaBroadcastError>();

  /** Use this in the `catch` of the form's write. */
  function keepRefusal(error: unknown): never {
    // Convert an `ApiError` to a `WaBroadcastError`, which finds the `kind` of the refusal from the message.
    const refusal = error instanceof ApiError ? new WaBroadcastError(error.message) : error;
    setRefusal(refusal instanceof WaBroadcastError ? refusal : undefined);
    throw error;
  }

  const box = refusal?.message === formError && refusal.kind !== 'other' && (
    <Notice tone="danger">
      <Txt v="small" color={color.danger}>
        {t(refusal.kind === 'quota' ? 'waBroadcasts.quotaHint' : 'waBroadcasts.templateHint')}
      </Txt>
    </Notice>
  );
  return { keepRefusal, box };
}
