import { apiRequest } from './client';
import { dataOf } from './envelope';

export const sendWrite = async <Data>(method: 'POST' | 'PUT' | 'DELETE', path: string, body?: object, fallbackMessage = '') =>
  dataOf<Data>(await apiRequest(path, { method, body }), fallbackMessage);
