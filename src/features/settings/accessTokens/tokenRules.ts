import { matching } from '@/lib/text/search';
import type { AppLocale } from '@/lib/texts';
import { addDays, dayOf, readInstant } from '@/lib/time/dates';
import { relativeTime } from '@/lib/time/relativeTime';
import type { PersonalAccessToken } from './api';

export type TokenFilter = 'all' | 'active' | 'expired';

export const tokenName = ({ id, token_name, name }: PersonalAccessToken): string => token_name || name || `Token #${id}`;

export const abilitiesText = ({ abilities, scopes }: PersonalAccessToken): string =>
  Array.isArray(abilities) ? abilities.join(', ') : abilities || scopes || 'mcp:access';

export const isExpired = ({ expires_at }: PersonalAccessToken, now = Date.now()): boolean =>
  (readInstant(expires_at) ?? now) < now;

export function findTokens(tokens: PersonalAccessToken[], filter: TokenFilter, search = '', now = Date.now()) {
  return matching(
    tokens.filter((token) => filter === 'all' || isExpired(token, now) === (filter === 'expired')),
    search,
    (token) => [[tokenName(token), token.token_prefix ?? '', abilitiesText(token)].join(' ')],
  );
}

export function relative(value: string | null | undefined, locale: AppLocale, fallback: string): string {
  const instant = readInstant(value);
  return instant === undefined ? fallback : relativeTime(instant, locale);
}

/** Returns the UTC date `days` days from now. The back end does not use the shop's time zone for tokens. */
export const utcDayIn = (days: number, now = Date.now()): string => addDays(dayOf(new Date(now)), days);

/** Checks only the format, and that the date is not in the past. The back end checks whether the date exists. */
export const isExpiryDay = (text: string, today: string): boolean => /^\d{4}-\d{2}-\d{2}$/.test(text) && text >= today;
