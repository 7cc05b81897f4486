/*
 * Turns the responses of the tool server into a health flag and a list of tools with plain text
 * fields.
 */
import type { ApiEnvelope } from '@/core/api/envelope';
import { isRecord } from '@/lib/net/http';
import { rowsOf, textOf } from '@/lib/net/responseBody';

export type McpToolEntry = { name: string; description: string };

export function isHealthy(response: ApiEnvelope): boolean {
  const health = response.data ?? response;
  return isRecord(health) && (health.status === true || health.status === 'ok' || !!health.ok || !!health.healthy);
}

export function toolsOf(response: ApiEnvelope): McpToolEntry[] {
  const body = response.data ?? response;
  // The list may be the body itself or its `tools` field. The cast checks nothing, so rowsOf and
  // textOf handle odd values.
  const tools = (isRecord(body) ? body.tools : body) as Partial<McpToolEntry>[];
  return rowsOf(tools).map(({ name, description }) => ({ name: textOf(name), description: textOf(description) }));
}
