/*
 * Builds the form values for the AI settings from the stored ones and lists suggested models for a
 * provider. With nothing stored, `buildSettingsForm` still returns a complete form, which makes
 * the first save possible.
 */
import { isOn } from '@/lib/net/flags';

/**
 * In milliseconds, so 15 seconds. It applies to the primary server and to external servers.
 */
export const DEFAULT_TIMEOUT = 15_000;

/** The settings as the back end sends them, without secrets. */
export type AiSettings = {
  ai_enabled?: unknown;
  use_default_config?: unknown;
  /**
   * Has no field in the settings form. A missing value becomes "api_key" and is sent with each
   * save.
   */
  auth_mode?: string | null;
  provider?: string | null;
  model?: string | null;
  base_url?: string | null;
  primary_mcp_url?: string | null;
  primary_mcp_timeout_ms?: number | null;
  primary_mcp_expose_to_ai?: unknown;
  active_config_summary?: string | null;
  primary_mcp_last_health_status?: string | null;
  primary_mcp_last_tools_count?: number | null;
  primary_mcp_last_health_checked_at?: string | null;
  primary_mcp_last_health_error?: string | null;
};

export type SettingsForm = ReturnType<typeof buildSettingsForm>;

/** The fields for secrets start empty. An empty field keeps the stored secret. */
export const buildSettingsForm = (stored?: AiSettings | null) => ({
  ai_enabled: isOn(stored?.ai_enabled),
  use_default_config: isOn(stored?.use_default_config),
  auth_mode: stored?.auth_mode || 'api_key',
  provider: stored?.provider ?? '',
  model: stored?.model ?? '',
  base_url: stored?.base_url ?? '',
  api_key: '',
  primary_mcp_url: stored?.primary_mcp_url ?? '',
  primary_mcp_timeout_ms: Number(stored?.primary_mcp_timeout_ms) || DEFAULT_TIMEOUT,
  primary_mcp_expose_to_ai: isOn(stored?.primary_mcp_expose_to_ai),
  primary_mcp_token: '',
});

/**
 * These are only hints for the help text; the model field accepts other names too.
 */
const MODELS = new Map([
  ['openai', ['gpt-4.1-mini', 'gpt-4.1', 'gpt-4o-mini']],
  ['anthropic', ['claude-3-5-sonnet-latest', 'claude-3-7-sonnet-latest']],
  ['google', ['gemini-2.5-pro', 'gemini-2.5-flash']],
  ['deepseek', ['deepseek-v4-flash', 'deepseek-reasoner']],
  ['openrouter', ['openai/gpt-4.1-mini', 'anthropic/claude-3.5-sonnet', 'google/gemini-2.5-flash']],
]);

/**
 * The provider must match a key exactly. "google" gives "gemini-2.5-pro, gemini-2.5-flash", and an
 * unknown provider gives an empty text.
 */
export const modelSuggestions = (provider = ''): string => MODELS.get(provider)?.join(', ') ?? '';
