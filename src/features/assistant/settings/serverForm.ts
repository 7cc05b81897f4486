/*
 * Converts external MCP servers between the shape of the back end and the shape of the edit form,
 * and filters the server list by a search text. `buildServerForm` replaces each missing value, so
 * the fields never have to handle null.
 */
import { isOn } from '@/lib/net/flags';
import { DEFAULT_TIMEOUT } from './settingsForm';

export const DEFAULT_PRIORITY = 100;

type TextField = 'name' | 'slug' | 'url' | 'auth_type' | 'auth_key' | 'mcp_path' | 'health_url' | 'protocol_version';

/** A server as the back end sends it, without its token. */
export type McpServer = Partial<Record<TextField | 'access_mode' | 'namespace_alias', string | null>> & {
  /**
   * `api.ts` finds a server by comparing ids with `===`, so the number 7 and the text "7" do not
   * match.
   */
  id?: number | string | null;
  custom_headers?: Record<string, string> | null;
  timeout_ms?: number | null;
  enabled?: unknown;
  expose_to_ai?: unknown;
  priority?: number | null;
  allowed_tool_patterns?: string[] | null;
  blocked_tool_patterns?: string[] | null;
  last_health_status?: string | null;
  last_tools_count?: number | null;
  last_health_checked_at?: string | null;
};

export type ServerForm = ReturnType<typeof buildServerForm>;

/**
 * The default argument describes a new server and applies only to `undefined`. `||` also replaces
 * an empty text or 0, so a timeout of 0 becomes 15000, while `??` keeps an empty text.
 */
export const buildServerForm = (server: McpServer = { enabled: true, expose_to_ai: true }) => ({
  id: server.id ?? null,
  name: server.name ?? '',
  slug: server.slug ?? '',
  url: server.url ?? '',
  auth_type: server.auth_type || 'none',
  auth_key: server.auth_key ?? '',
  token: '',
  mcp_path: server.mcp_path || '/mcp',
  health_url: server.health_url ?? '',
  protocol_version: server.protocol_version ?? '',
  custom_headers: server.custom_headers ?? {},
  timeout_ms: Number(server.timeout_ms) || DEFAULT_TIMEOUT,
  enabled: isOn(server.enabled),
  expose_to_ai: isOn(server.expose_to_ai),
  access_mode: server.access_mode || 'read_only',
  priority: Number(server.priority) || DEFAULT_PRIORITY,
  namespace_alias: server.namespace_alias ?? '',
  allowed_tool_patterns: server.allowed_tool_patterns ?? [],
  blocked_tool_patterns: server.blocked_tool_patterns ?? [],
});

/**
 * Empty parts vanish, because `flatMap` flattens `[]` to nothing.
 */
export const patternsIn = (text: string): string[] => text.split(',').flatMap((name) => name.trim() || []);

const SEARCHED_FIELDS = ['name', 'slug', 'url', 'auth_type', 'namespace_alias', 'access_mode', 'last_health_status'] as const;

/**
 * An empty search keeps the whole list, because every text includes "".
 */
export function serversMatching(servers: McpServer[], search: string): McpServer[] {
  const searchText = search.trim().toLowerCase();
  return servers.filter((server) => SEARCHED_FIELDS.some((field) => (server[field] ?? '').toLowerCase().includes(searchText)));
}
