import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { useT } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import '@/texts/assistant/aiSettings';
import { type McpServer, type ServerForm, serverBody } from './serverForm';
import type { AiSettings, SettingsForm } from './settingsForm';

export type AiSettingsPage = {
  settings?: AiSettings | null;
  defaults?: { provider?: string; model?: string; summary?: string } | null;
  externalMcps?: McpServer[] | null;
};

const PAGE = ['ai-settings'];

const fetchAiSettings = async () => recordOf<AiSettingsPage>(await apiRequest('ai-settings'), 'Unknown error');
export const useAiSettingsQuery = () => useQuery({ queryKey: PAGE, queryFn: fetchAiSettings });

/**
 * Every write is answered with the whole page. With `refusedKey`, a "no" inside a good reply is a failure; without, it is
 * what a test has found.
 */
function usePageWrite<Input>(request: (input: Input) => { path?: string; method?: string; body?: unknown }, refusedKey?: string) {
  const cache = useQueryClient();
  const t = useT();
  return useWrite(
    async (input: Input) => {
      const { path = '', ...options } = request(input);
      const reply = await apiRequest(`ai-settings${path}`, { method: 'POST', ...options });
      if (refusedKey) dataOf(reply, t(refusedKey));
      if (isRecord(reply.data)) cache.setQueryData(PAGE, reply.data);
      return reply;
    },
    [PAGE],
  );
}

export const useSaveAiSettingsMutation = () => usePageWrite((body: SettingsForm) => ({ body }), 'aiSettings.saveFailed');
export const useTestAiModelMutation = () => usePageWrite((body: SettingsForm) => ({ path: '/test-model', body }));
export const useTestPrimaryMcpMutation = () => usePageWrite((body: SettingsForm) => ({ path: '/test-primary-mcp', body }));

export const useSaveExternalMcpMutation = () =>
  usePageWrite((form: ServerForm) => ({ path: '/external-mcps', body: serverBody(form) }), 'aiSettings.externalSaveFailed');

export const useDeleteExternalMcpMutation = () =>
  usePageWrite(({ id }: McpServer) => ({ path: `/external-mcps/${id}`, method: 'DELETE' }), 'aiSettings.externalDeleteFailed');
