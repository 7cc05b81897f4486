import { codeAmong, textOf } from '@/lib/net/reply';
import { intOrNull } from '@/lib/numbers/number';
import { apiRequest, type RequestOptions } from './client';
import { type ApiEnvelope, ApiError } from './envelope';

/** A "no" of the back end with the code by which its domain knows it. Each domain has its own, with what else it may name. */
export class Refusal<Code extends string = string> extends Error {
  /** Of the lines that were sent, from 0. */
  readonly line: number | null;
  /** The input that was refused. */
  readonly field: string | null;

  constructor(
    message: string,
    readonly code: Code,
    /** None where the refusal came inside a success. */
    readonly status?: number,
    readonly body: ApiEnvelope = {},
  ) {
    super(message);
    this.line = intOrNull(body.line);
    this.field = textOf(body.field) || null;
  }
}

type Classify<Code> = (status: number | undefined, message: string, code?: unknown) => Code;

/** A domain's table of codes. A refusal is known by its code, else as forbidden, by its English words, or by its status. */
export const codeTable =
  <Code extends string>(
    codes: readonly Code[],
    byWords: [NoInfer<Code>, RegExp][],
    byStatus: Record<number, NoInfer<Code>>,
  ): Classify<Code | 'ROLE_FORBIDDEN' | 'UNKNOWN'> =>
  (status = 0, message, code) => {
    const named = codeAmong(codes, code);
    if (named) return named;
    if (status === 403) return 'ROLE_FORBIDDEN';
    return byWords.find(([, words]) => words.test(message))?.[0] ?? byStatus[status] ?? 'UNKNOWN';
  };

/** For a domain with a kind of its own: `request` is `apiRequest` whose every refusal, also one inside a success, is of that. */
export function refusalsOf<Code extends string, Kind extends Refusal>(
  Kind: new (message: string, code: Code, status?: number, body?: ApiEnvelope) => Kind,
  classify: Classify<Code>,
) {
  const refusal = (message: string, status: number | undefined, body: ApiEnvelope = {}) =>
    new Kind(message, classify(status, message, body.code), status, body);

  const ofEnvelope = (reply: ApiEnvelope, fallback: string) => refusal(textOf(reply.message) || fallback, undefined, reply);

  /** Anything else that was thrown stays what it is. */
  function ofError(error: unknown, fallback: string): Error {
    if (error instanceof ApiError) return refusal(error.message || fallback, error.status, error.body);
    return error instanceof Error ? error : new Error(fallback);
  }

  async function request<T = unknown>(path: string, fallback: string, options?: RequestOptions): Promise<ApiEnvelope<T>> {
    const reply = await apiRequest<T>(path, options).catch((error) => Promise.reject(ofError(error, fallback)));
    if (reply.status === false) throw ofEnvelope(reply, fallback);
    return reply;
  }

  const is = (error: unknown, code: Code): error is Kind => error instanceof Kind && error.code === code;

  return { request, ofError, ofEnvelope, is };
}
