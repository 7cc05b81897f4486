import { apiRequest } from '@/core/api/client';
import { dataOf, listOf, recordOf } from '@/core/api/envelope';
import { textOf } from '@/lib/net/responseBody';
import type { ChatTurnMessage } from './stream';

export type ThreadRecord = {
  id: number | string;
  title?: string | null;
  /** The list of conversations may lack the messages. */
  messages?: ChatTurnMessage[];
  last_message_at?: string | null;
  updated_at?: string | null;
  created_at?: string | null;
};

type ThreadInput = { title: string; messages: ChatTurnMessage[] };
/** If `token` is missing, the request uses the token of the session. */
type RequestOptions = { token?: string };

const THREADS = 'ai-chat/threads';

export const listAiChatThreads = async (options: RequestOptions = {}) =>
  listOf<ThreadRecord>(await apiRequest(THREADS, options), 'Could not load AI chats');

export const getAiChatThread = async (id: string, options: RequestOptions = {}) =>
  recordOf<ThreadRecord>(await apiRequest(`${THREADS}/${id}`, options), 'Could not load AI chat');

export const createAiChatThread = async (body: ThreadInput, options: RequestOptions = {}) =>
  recordOf<ThreadRecord>(await apiRequest(THREADS, { ...options, method: 'POST', body }), 'Could not create AI chat');

export const updateAiChatThread = async (id: string, body: ThreadInput, options: RequestOptions = {}) =>
  dataOf(await apiRequest(`${THREADS}/${id}`, { ...options, method: 'PUT', body }), 'Could not save AI chat');

export const logAiChatUsage = async (id: string, body: object, options: RequestOptions = {}) =>
  dataOf(await apiRequest(`${THREADS}/${id}/usage`, { ...options, method: 'POST', body }), 'Could not log AI usage');

export async function generateAiChatTitle(messages: ChatTurnMessage[], options: RequestOptions = {}): Promise<string> {
  const response = await apiRequest('mcp/chat/title', { ...options, method: 'POST', body: { messages } });
  return textOf(dataOf<{ title?: string } | null>(response, 'Could not generate AI chat title')?.title);
}
