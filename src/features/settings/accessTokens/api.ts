import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { rowsOf } from '@/lib/net/responseBody';

export type PersonalAccessToken = {
  id: number | string;
  token_name?: string | null;
  name?: string | null;
  token_prefix?: string | null;
  abilities?: string[] | string | null;
  scopes?: string | null;
  expires_at?: string | null;
  last_used_at?: string | null;
};

const PATH = 'personal-access-tokens';
const TOKENS_KEY = [PATH];

const fetchPersonalAccessTokens = async () => rowsOf((await apiRequest<PersonalAccessToken[]>(PATH)).data);

/** Resolves to the text of the token. The back end never returns it again. */
const createToken = async (body: { name: string; expires_at: string; two_factor_code?: string }) =>
  dataOf<{ token?: string } | null>(await apiRequest(PATH, { method: 'POST', body }), '')?.token;

const revokeToken = async (id: PersonalAccessToken['id']) =>
  dataOf(await apiRequest(`${PATH}/${encodeURIComponent(id)}/revoke`, { method: 'POST', body: {} }), '');

export const usePersonalAccessTokensQuery = () => useQuery({ queryKey: TOKENS_KEY, queryFn: fetchPersonalAccessTokens });
export const useCreatePersonalAccessTokenMutation = () => useWrite(createToken, [TOKENS_KEY]);
export const useRevokePersonalAccessTokenMutation = () => useWrite(revokeToken, [TOKENS_KEY]);
