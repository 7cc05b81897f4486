import { apiRequest } from './client';
import { dataOf } from './envelope';

/** The three writes of a plain resource, for `useWrite`. A refusal without words says "Unable to create" and its name. */
export const writesOf = <Body extends object>(path: string, name: string) => ({
  create: async (body: Body) => dataOf(await apiRequest(path, { method: 'POST', body }), `Unable to create ${name}`),
  update: async ({ id, payload }: { id: number; payload: Body }) =>
    dataOf(await apiRequest(`${path}/${id}`, { method: 'PUT', body: payload }), `Unable to update ${name}`),
  remove: async (id: number) => dataOf(await apiRequest(`${path}/${id}`, { method: 'DELETE' }), `Unable to delete ${name}`),
});
