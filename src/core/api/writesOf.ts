import { apiRequest } from './client';
import { dataOf } from './envelope';

/** One write, and what it brought. A refusal without words says `failed`, or else leaves the words to the screen. */
export const sendWrite = async <Data>(method: 'POST' | 'PUT' | 'DELETE', path: string, body?: object, failed = '') =>
  dataOf<Data>(await apiRequest(path, { method, body }), failed);

/** The three writes of a plain resource, for `useWrite`. A refusal without words says "Unable to create" and its name. */
export const writesOf = <Body extends object>(path: string, name: string) => ({
  create: (body: Body) => sendWrite('POST', path, body, `Unable to create ${name}`),
  update: ({ id, payload }: { id: number; payload: Body }) =>
    sendWrite('PUT', `${path}/${id}`, payload, `Unable to update ${name}`),
  remove: (id: number) => sendWrite('DELETE', `${path}/${id}`, undefined, `Unable to delete ${name}`),
});
