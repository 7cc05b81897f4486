import { messageOf } from '@/lib/net/messageOf';
import { ApiError } from './envelope';

export type ApiErrorInfo = {
  status: number | null;
  /** Upper case; empty when there is none. */
  code: string;
  message: string;
  /** The form field that was refused. */
  field: string | null;
  forbidden: boolean;
};

export const codeOf = (body: { code?: unknown } | null | undefined): string => String(body?.code ?? '').toUpperCase();

/** What any caught error says about a request, for domains that have their own words for its codes. */
export function classifyApiError(error: unknown): ApiErrorInfo {
  const message = messageOf(error, '');
  if (!(error instanceof ApiError)) return { status: null, code: '', message, field: null, forbidden: false };
  const { status, body } = error;
  const field = typeof body?.field === 'string' ? body.field : null;
  return { status, code: codeOf(body), message, field, forbidden: status === 403 };
}
