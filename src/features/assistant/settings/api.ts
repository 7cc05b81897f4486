import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, filledRecordOf, recordOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { useT } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import '@/texts/assistant/aiSettings';
import { buildServerForm, type McpServer, type ServerForm } from './serverForm';
import { type AiSettings, buildSettingsForm, type SettingsForm } from './settingsForm';

export type AiSettingsPage = {
  settings?: AiSettings | null;
  defaults?: { provider?: string; model?: string; summary?: string } | null;
  externalMcps?: McpServer[] | null;
};

const PAGE_KEY = ['ai-settings'];

const fetchAiSettings = async () => filledRecordOf<AiSettingsPage>(await apiRequest('ai-settings'), 'Unknown error');
/** Before the first set-up, the response may be empty. */
const fetchPage = async () => recordOf<AiSettingsPage>(await apiRequest('ai-settings'), 'Unknown error');
export const useAiSettingsQuery = () => useQuery({ queryKey: PAGE_KEY, queryFn: fetchPage });

function usePageWrite<Input>(request: (input: Input) => { path?: string; method?: string; body?: unknown }, refusedKey?: string) {
  const cache = useQueryClient();
  const t = useT();
  return useWrite(
    async (input: Input) => {
      const { path = '', ...options } = request(input);
      const response = await apiRequest(`ai-settings${path}`, { method: 'POST', ...options });
      // Throw for `status: false`, except in a connection test, where `status: false` is a valid result.
      if (refusedKey) dataOf(response, t(refusedKey));
      // The response contains the data of the whole page.
      if (isRecord(response.data)) cache.setQueryData(PAGE_KEY, response.data);
      return response;
    },
    [PAGE_KEY],
  );
}

export const useTestAiModelMutation = () => usePageWrite((body: SettingsForm) => ({ path: '/test-model', body }));
export const useTestPrimaryMcpMutation = () => usePageWrite((body: SettingsForm) => ({ path: '/test-primary-mcp', body }));

export const useDeleteExternalMcpMutation = () =>
  usePageWrite(({ id }: McpServer) => ({ path: `/external-mcps/${id}`, method: 'DELETE' }), 'aiSettings.externalDeleteFailed');

async function postSettings(path: string, body: object) {
  const response = await apiRequest(path, { method: 'POST', body });
  dataOf(response, '');
  return response;
}

export const aiSettingsRecord = storedRecord({
  values: buildSettingsForm,
  payload: (form) => form,
  // Merge each of these groups as one value, because a key is only valid for the provider that it was typed for.
  fieldGroups: [
    ['provider', 'model', 'base_url', 'api_key'],
    ['primary_mcp_url', 'primary_mcp_token'],
  ],
  // Throws for an empty response, because a save would overwrite the stored settings with empty fields.
  read: async () => (await fetchAiSettings()).settings ?? {},
  update: ({ payload }) => postSettings('ai-settings', payload),
  stale: [PAGE_KEY],
});

/** Use this for the first save. `read` accepts an empty response, because no settings exist yet. */
export const firstAiSettings = { ...aiSettingsRecord, read: async () => (await fetchPage()).settings ?? {} };

const saveServer = (body: ServerForm) => postSettings('ai-settings/external-mcps', body);

export const serverRecord = storedRecord({
  values: buildServerForm,
  payload: (form) => form,
  fieldGroups: [['url', 'auth_type', 'auth_key', 'token']],
  read: async (id) => throwIfDeleted((await fetchAiSettings()).externalMcps?.find((server) => server.id === id)),
  create: saveServer,
  update: ({ payload }) => saveServer(payload),
  stale: [PAGE_KEY],
});
