/*
 * Reads server health and the tool list from a reply, whether the content is wrapped in `data` or
 * not.
 */
import type { ApiEnvelope } from '@/core/api/envelope';
import { isRecord } from '@/lib/net/http';
import { rowsOf, textOf } from '@/lib/net/reply';

export type McpToolEntry = { name: string; description: string };

export function isHealthy(reply: ApiEnvelope): boolean {
  // If `data` is present, the outer fields are ignored: `{ status: true, data: {} }` is not
  // healthy.
  const health = reply.data ?? reply;
  return isRecord(health) && (health.status === true || health.status === 'ok' || !!health.ok || !!health.healthy);
}

export function toolsOf(reply: ApiEnvelope): McpToolEntry[] {
  const body = reply.data ?? reply;
  const tools = (isRecord(body) ? body.tools : body) as Partial<McpToolEntry>[];
  return rowsOf(tools).map(({ name, description }) => ({ name: textOf(name), description: textOf(description) }));
}
