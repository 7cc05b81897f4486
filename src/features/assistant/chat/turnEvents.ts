import { isRecord } from '@/lib/net/http';
import { textOf } from '@/lib/net/responseBody';
import { type ChatStreamEvent, type ChatTurnMessage, REQUEST_DONE, REQUEST_FAILED, type ToolConfirmation } from './stream';
import type { ThreadStore } from './threadStore';
import { type ChatMessage, createTextMessage, previewOf, THINKING } from './threads';

/** Text arrives faster than a cheap phone can render it, so collect new text for this time before it is shown. */
const UPDATE_DELAY_MS = 60;
const PLANNING = 'Planning MCP tool calls...';

/** Builds one message of the assistant from the events of a response, and collects the data to save at the end. */
export function followTurn({ updateThread, append }: ThreadStore, threadId: string, messages: ChatTurnMessage[]) {
  const outcome = { transport: [...messages], usage: [] as object[], paused: false, done: false };
  let messageId: string | undefined;
  let responseText = '';
  let shownText = '';
  let updateTimer: ReturnType<typeof setTimeout> | undefined;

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
    clearTimeout(updateTimer);
    updateTimer = undefined;
    shownText = text;
    changeMessage(() => ({ parts: [{ type: 'text', text: text || THINKING }] }), text ? previewOf(text) : undefined);
  }
  const showPendingText = () => updateTimer !== undefined && updateAssistantText(responseText);

  /** Call this after the stream has ended. A response without text gets a default message. */
  function finish() {
    showPendingText();
    if (outcome.paused) changeMessage(() => ({ parts: [{ type: 'text', text: shownText || PLANNING }] }));
    else if (!shownText || shownText === PLANNING) updateAssistantText(outcome.done ? REQUEST_DONE : REQUEST_FAILED);
  }

  /** Keeps a complete response visible, so that the user does not repeat a change that has worked. */
  const showFailure = (failure: string) =>
    updateAssistantText(outcome.done && responseText ? `${responseText}\n\n${failure}` : failure);

  const appendReasoning = (step: string) =>
    changeMessage(({ reasoning = [] }) => ({ reasoning: [...new Set([...reasoning, step])] }));

  function handleMessage(message: Partial<ChatTurnMessage>) {
    if (message.role === 'assistant') outcome.transport.push(message as ChatTurnMessage);
    const content = textOf(message.content).trim();
    if (content) {
      responseText = content;
      updateAssistantText(responseText);
    } else if (message.tool_calls) {
      appendReasoning('Planned MCP tool calls based on the request.');
      updateAssistantText(responseText || PLANNING);
    }
  }

  function askApproval(confirmation: ToolConfirmation) {
    // An action without an id can be neither approved nor declined.
    if (!confirmation.id) return updateAssistantText(REQUEST_FAILED);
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
      responseText += textOf(data.delta);
      updateTimer ??= setTimeout(showPendingText, UPDATE_DELAY_MS);
      return;
    }
    showPendingText();
    const tool = textOf(data.tool) || 'tool';
    switch (event) {
      case 'assistant_start':
        responseText = '';
        return updateAssistantText(responseText);
      case 'assistant_message':
        return handleMessage(isRecord(data.message) ? data.message : {});
      case 'tool_start':
        return appendReasoning(`Using MCP tool: ${tool}.`);
      case 'tool_result':
        return appendReasoning(`MCP tool ${data.ok === false ? 'failed' : 'finished'}: ${tool}.`);
      case 'tool_message':
        if (isRecord(data.message)) outcome.transport.push(data.message as ChatTurnMessage);
        return;
      case 'confirm_required':
        return askApproval({ id: textOf(data.id), tool: textOf(data.tool), fn: textOf(data.fn), args: data.args });
      case 'usage':
        outcome.usage.push(data);
        return appendReasoning(`Tracked usage for model ${textOf(data.model) || 'AI model'}.`);
      case 'paused':
      case 'done':
        outcome[event] = true;
        return;
      case 'error':
        return updateAssistantText(textOf(data.message) || REQUEST_FAILED);
    }
  }

  return { outcome, handleStreamEvent, finish, showFailure };
}
