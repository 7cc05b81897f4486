import { createStore } from 'zustand';
import { useLocaleStore } from '@/core/i18n/localeStore';
import type { ChatTurnMessage } from './stream';
import {
  type AiChatThread,
  type ChatMessage,
  chatThreadFromRecord,
  FRESH_ID,
  freshThread,
  isPersistedThreadId,
  NEW_CHAT,
  shouldGenerateTitle,
  threadTitleFromMessages,
  withoutOpenCall,
} from './threads';
import { createAiChatThread, generateAiChatTitle, getAiChatThread, listAiChatThreads, updateAiChatThread } from './threadsApi';

export type ChatState = {
  threads: AiChatThread[];
  activeId: string;
  /** True while a picture uploads or the assistant responds. */
  busy: boolean;
  historyVisible: boolean;
  loading: boolean;
  listFailed: boolean;
  loadingThreadId?: string;
};

export const activeThreadOf = ({ threads, activeId }: ChatState) => threads.find(({ id }) => id === activeId) ?? threads[0];

export type ThreadStore = ReturnType<typeof createThreadStore>;

export function createThreadStore(loading: boolean) {
  const store = createStore<ChatState>(() => ({
    threads: [freshThread()],
    activeId: FRESH_ID,
    busy: false,
    historyVisible: false,
    loading,
    listFailed: false,
  }));
  const { getState: get, setState: set } = store;
  let loadCount = 0;

  const findThread = (id: string) => get().threads.find((thread) => thread.id === id);

  function updateThread(id: string, change: (thread: AiChatThread) => Partial<AiChatThread>) {
    set({ threads: get().threads.map((thread) => (thread.id === id ? { ...thread, ...change(thread) } : thread)) });
  }
  const append = (id: string, message: ChatMessage, otherChanges?: Partial<AiChatThread>) =>
    updateThread(id, ({ messages }) => ({ ...otherChanges, messages: [...messages, message] }));

  async function persistThreadMessages(id: string, title: string | undefined, messages: ChatTurnMessage[], token: string) {
    if (isPersistedThreadId(id))
      await updateAiChatThread(id, { title: title || threadTitleFromMessages(messages), messages }, { token });
  }

  async function ensurePersistedThread(thread: AiChatThread, messages: ChatTurnMessage[]): Promise<string> {
    if (isPersistedThreadId(thread.id)) return thread.id;
    const title = thread.title && thread.title !== NEW_CHAT ? thread.title : threadTitleFromMessages(messages);
    const created = await createAiChatThread({ title, messages });
    const id = String(created.id);
    if (!isPersistedThreadId(id)) return thread.id;
    const saved = { id, title: created.title || title, transportMessages: messages };
    // The list may have been re-read in the meantime and contain this conversation already.
    const others = get().threads.filter((other) => other.id !== id && other.id !== thread.id);
    // Put this conversation first, because the back end lists the newest conversation first.
    set({ activeId: id, threads: [{ ...(findThread(thread.id) ?? thread), ...saved }, ...others] });
    return id;
  }

  async function maybeGenerateAndPersistTitle(id: string, messages: ChatTurnMessage[], token: string) {
    const thread = findThread(id);
    if (!thread || !isPersistedThreadId(id) || !shouldGenerateTitle(thread, messages)) return;
    try {
      const title = await generateAiChatTitle(messages, { token });
      if (!title) return;
      await persistThreadMessages(id, title, messages, token);
      updateThread(id, () => ({ title }));
    } catch {
      // Keep the current title if no title was generated or saved.
    }
  }

  const readThread = (id: string) =>
    getAiChatThread(id).then(
      (record) => chatThreadFromRecord(record, useLocaleStore.getState().locale),
      () => undefined,
    );

  async function readThreads(): Promise<AiChatThread[]> {
    const { locale } = useLocaleStore.getState();
    const [first, ...others] = (await listAiChatThreads()).map((record) => ({
      ...chatThreadFromRecord(record, locale),
      isSummary: !Array.isArray(record.messages),
    }));
    return first ? [(await readThread(first.id)) ?? first, ...others] : [];
  }

  async function loadSavedThreads() {
    const loadNumber = ++loadCount;
    const saved = await readThreads().catch(() => undefined);
    if (loadNumber !== loadCount) return;
    if (!saved) return set({ loading: false, listFailed: true });
    // Do not replace the open conversation, because a response may be running or an action may wait for approval.
    const openThread = activeThreadOf(get());
    const newThreads = [...saved, freshThread()];
    const isListed = newThreads.some(({ id }) => id === openThread.id);
    if (openThread.messages.length === 0) set({ threads: newThreads, activeId: isListed ? openThread.id : FRESH_ID });
    else
      set({
        threads: isListed
          ? newThreads.map((thread) => (thread.id === openThread.id ? openThread : thread))
          : [openThread, ...newThreads],
      });
    set({ loading: false, listFailed: false });
  }
  const abandonLoad = () => {
    loadCount += 1;
  };

  async function reloadThread(id: string) {
    set({ loadingThreadId: id });
    const reloaded = await readThread(id);
    // Ignore this response if the user has opened another conversation, or if another read of this conversation has finished.
    if (get().loadingThreadId !== id) return;
    // Keep a longer conversation, because the back end does not save a question whose turn has failed.
    const newest = (thread: AiChatThread) =>
      reloaded && reloaded.transportMessages.length >= withoutOpenCall(thread.transportMessages).length ? reloaded : thread;
    set({ loadingThreadId: undefined, threads: get().threads.map((thread) => (thread.id === id ? newest(thread) : thread)) });
  }

  return {
    store,
    findThread,
    updateThread,
    append,
    persistThreadMessages,
    ensurePersistedThread,
    maybeGenerateAndPersistTitle,
    loadSavedThreads,
    abandonLoad,
    reloadThread,
  };
}
