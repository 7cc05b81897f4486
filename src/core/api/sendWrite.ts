import { apiRequest } from './client';
import { dataOf } from './envelope';

/** One write, and what it brought. A refusal without words says `failed`, or else leaves the words to the screen. */
export const sendWrite = async <Data>(method: 'POST' | 'PUT' | 'DELETE', path: string, body?: object, failed = '') =>
  dataOf<Data>(await apiRequest(path, { method, body }), failed);
