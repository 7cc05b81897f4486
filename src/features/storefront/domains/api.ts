import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { type CustomDomain, isSettling } from './domainState';

export type DomainVerifyResult = { dns_ok?: boolean; txt_ok?: boolean };

const key = ['custom-domains'];

export const useCustomDomainsQuery = () =>
  useQuery({
    queryKey: key,
    queryFn: async () => listOf<CustomDomain>(await apiRequest('custom-domains'), 'Unable to load domains'),
    refetchInterval: ({ state }) => (state.data?.some((domain) => isSettling(domain, Date.now())) ? 5000 : false),
  });

const postStep = (id: number, step: string) => apiRequest(`custom-domains/${id}/${step}`, { method: 'POST' });

const addDomain = async (domain: string) =>
  dataOf(await apiRequest('custom-domains', { method: 'POST', body: { domain } }), 'Unable to add domain');
/** If the domain is not verified yet, the response may be a refusal that still contains the result. */
const verifyDomain = async (id: number): Promise<DomainVerifyResult> => (await postStep(id, 'verify')).data ?? {};
const refreshSsl = async (id: number) => dataOf(await postStep(id, 'refresh-ssl'), 'Unable to check the SSL status');
const setPrimary = async (id: number) => dataOf(await postStep(id, 'primary'), 'Unable to set the primary domain');
const deleteDomain = async (id: number) =>
  dataOf(await apiRequest(`custom-domains/${id}`, { method: 'DELETE' }), 'Unable to remove the domain');

export const useAddDomainMutation = () => useWrite(addDomain, [key]);
export const useVerifyDomainMutation = () => useWrite(verifyDomain, [key]);
export const useRefreshSslMutation = () => useWrite(refreshSsl, [key]);
export const useSetPrimaryDomainMutation = () => useWrite(setPrimary, [key]);
export const useDeleteDomainMutation = () => useWrite(deleteDomain, [key]);
