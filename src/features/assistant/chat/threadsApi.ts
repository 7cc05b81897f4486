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

type Saved = { title: string; messages: ChatTurnMessage[] };
/** If `token` is missing, the request uses the token of the session. */
type As = { token?: string };

const THREADS = 'ai-chat/threads';

export const listAiChatThreads = async (as: As = {}) =>
  listOf<ThreadRecord>(await apiRequest(THREADS, as), 'Could not load AI chats');

export const getAiChatThread = async (id: string, as: As = {}) =>
  recordOf<ThreadRecord>(await apiRequest(`${THREADS}/${id}`, as), 'Could not load AI chat');

export const createAiChatThread = async (body: Saved, as: As = {}) =>
  recordOf<ThreadRecord>(await apiRequest(THREADS, { ...as, method: 'POST', body }), 'Could not create AI chat');

export const updateAiChatThread = async (id: string, body: Saved, as: As = {}) =>
  dataOf(await apiRequest(`${THREADS}/${id}`, { ...as, method: 'PUT', body }), 'Could not save AI chat');

export const logAiChatUsage = async (id: string, body: object, as: As = {}) =>
  dataOf(await apiRequest(`${THREADS}/${id}/usage`, { ...as, method: 'POST', body }), 'Could not log AI usage');

export async function generateAiChatTitle(messages: ChatTurnMessage[], as: As = {}): Promise<string> {
  const response = await apiRequest('mcp/chat/title', { ...as, method: 'POST', body: { messages } });
  return textOf(dataOf<{ title?: string } | null>(response, 'Could not generate AI chat title')?.title);
}
