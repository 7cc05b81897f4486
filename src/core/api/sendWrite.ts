import { apiRequest } from './client';
import { dataOf } from './envelope';

/** Sends a write and returns its `data`. `failed` is the fallback message for `dataOf`. */
export const sendWrite = async <Data>(method: 'POST' | 'PUT' | 'DELETE', path: string, body?: object, failed = '') =>
  dataOf<Data>(await apiRequest(path, { method, body }), failed);
