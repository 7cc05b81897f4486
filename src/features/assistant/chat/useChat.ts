import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuthStore } from '@/core/session/authStore';
import { createChat } from './createChat';

/** A chat that lasts as long as its screen. Its history is read at the start, and again with every new token. */
export function useChat(onSent: () => void) {
  const [chat] = useState(() => createChat(onSent));
  const token = useAuthStore((session) => session.token);
  useEffect(() => {
    if (token) chat.loadSavedThreads();
    return chat.abandonLoad;
  }, [chat, token]);
  return [useStore(chat.store), chat] as const;
}
