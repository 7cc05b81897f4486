import { codeOf } from './codedError';
import { Refusal, refusalsOf } from './refusals';

/** A refusal with an error code. `r18ErrorMessage` returns the text for the code. */
export class R18Error extends Refusal {
  name = 'R18Error';
}

const CODE_OF_STATUS: Record<number, string> = { 403: 'ROLE_FORBIDDEN', 404: 'NOT_FOUND' };

/** Builds a request function for endpoints that refuse a request with an error code. */
export function r18CallOf(ErrorClass: typeof R18Error) {
  const { request } = refusalsOf(ErrorClass, (status = 0, _, code) => codeOf({ code }) || CODE_OF_STATUS[status] || 'UNKNOWN');
  return <T = unknown>(path: string, method = 'GET', body?: unknown) => request<T>(path, 'Request failed', { method, body });
}

export const r18Call = r18CallOf(R18Error);
