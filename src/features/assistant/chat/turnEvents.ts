import { isRecord } from '@/lib/http';
import { textOf } from '@/lib/reply';
import { type ChatStreamEvent, type ChatTurnMessage, REQUEST_FAILED, type ToolConfirmation } from './stream';
import type { ThreadStore } from './threadStore';
import { type ChatMessage, createTextMessage, previewOf, THINKING } from './threads';

/** Words come faster than a cheap phone can draw them: those of this span are shown together. */
const GATHER_MS = 60;

/** Turns the events of one turn into its one assistant message, and gathers what is to be saved at its end. */
export function followTurn({ updateThread, append }: ThreadStore, threadId: string, messages: ChatTurnMessage[]) {
  const outcome = { transport: [...messages], usage: [] as object[], paused: false, done: false };
  let messageId: string | undefined;
  let reply = '';
  let gathering: ReturnType<typeof setTimeout> | undefined;

  function changeMessage(change: (message: ChatMessage) => Partial<ChatMessage>, preview?: string) {
    if (!messageId) {
      const message = createTextMessage('assistant', THINKING);
      messageId = message.id;
      append(threadId, message, { preview: 'Korvanta AI is thinking...' });
    }
    updateThread(threadId, (thread) => ({
      preview: preview ?? thread.preview,
      messages: thread.messages.map((message) => (message.id === messageId ? { ...message, ...change(message) } : message)),
    }));
  }

  function updateAssistantText(text: string) {
    clearTimeout(gathering);
    gathering = undefined;
    changeMessage(() => ({ parts: [{ type: 'text', text: text || THINKING }] }), text ? previewOf(text) : undefined);
  }
  const showGathered = () => gathering !== undefined && updateAssistantText(reply);

  const appendReasoning = (step: string) =>
    changeMessage(({ reasoning = [] }) => ({ reasoning: [...new Set([...reasoning, step])] }));

  function takeAnswer(message: Partial<ChatTurnMessage>) {
    if (message.role === 'assistant') outcome.transport.push(message as ChatTurnMessage);
    const content = textOf(message.content).trim();
    if (content) {
      reply = content;
      updateAssistantText(reply);
    } else if (message.tool_calls) {
      appendReasoning('Planned MCP tool calls based on the request.');
      updateAssistantText(reply || 'Planning MCP tool calls...');
    }
  }

  function askApproval(confirmation: ToolConfirmation) {
    const action = confirmation.tool || confirmation.fn;
    outcome.paused = true;
    appendReasoning(`Approval needed before running ${action || 'this MCP action'}.`);
    updateThread(threadId, () => ({
      transportMessages: [...outcome.transport],
      pendingConfirmation: confirmation,
      preview: `Approval needed: ${action || 'MCP action'}`,
    }));
  }

  function handleStreamEvent({ event, data }: ChatStreamEvent) {
    if (event === 'token') {
      reply += textOf(data.delta);
      gathering ??= setTimeout(showGathered, GATHER_MS);
      return;
    }
    showGathered();
    const tool = textOf(data.tool) || 'tool';
    switch (event) {
      case 'assistant_start':
        reply = '';
        return updateAssistantText(reply);
      case 'assistant_message':
        return takeAnswer(isRecord(data.message) ? data.message : {});
      case 'tool_start':
        return appendReasoning(`Using MCP tool: ${tool}.`);
      case 'tool_result':
        return appendReasoning(`MCP tool ${data.ok === false ? 'failed' : 'finished'}: ${tool}.`);
      case 'tool_message':
        if (isRecord(data.message)) outcome.transport.push(data.message as ChatTurnMessage);
        return;
      case 'confirm_required':
        return askApproval(data as ToolConfirmation);
      case 'usage':
        outcome.usage.push(data);
        return appendReasoning(`Tracked usage for model ${data.model || 'AI model'}.`);
      case 'paused':
      case 'done':
        outcome[event] = true;
        return;
      case 'error':
        return updateAssistantText(textOf(data.message) || REQUEST_FAILED);
    }
  }

  return { outcome, handleStreamEvent, showGathered, updateAssistantText };
}
