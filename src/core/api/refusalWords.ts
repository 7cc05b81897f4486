import { t } from '@/core/i18n/translate';
import { messageOf } from '@/lib/net/messageOf';
import type { AppLocale } from '@/lib/texts';
import { codeOf } from './codedError';
import { type ApiEnvelope, ApiError } from './envelope';
import { FeatureError } from './featureCall';

type Keys = {
  forbidden: string;
  generic: string;
  /** By the back end's code. */
  codes?: Record<string, string>;
  /** What those texts take from the refusal. */
  values?: (body: ApiEnvelope) => Record<string, string | number>;
};

/** Makes the function that words a domain's failures: by their code, as forbidden, or in the back end's own words. */
export const refusalWords =
  ({ forbidden, generic, codes = {}, values }: Keys) =>
  (error: unknown, locale: AppLocale): string => {
    // A feature's call has judged this already, whatever code came with it.
    if (error instanceof FeatureError && error.code === 'FORBIDDEN') return t(locale, forbidden);
    if (error instanceof FeatureError || error instanceof ApiError) {
      const code = codeOf(error.body);
      if (codes[code]) return t(locale, codes[code], values?.(error.body ?? {}));
      if (error.status === 403 || code === 'ROLE_FORBIDDEN') return t(locale, forbidden);
    }
    return messageOf(error, t(locale, generic));
  };
