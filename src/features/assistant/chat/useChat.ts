import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import { useStore } from 'zustand';
import { useAuthStore } from '@/core/session/authStore';
import { fetchAiWallet } from '../balance/api';
import { createChat } from './createChat';

/** A chat that lasts as long as its screen. Its history is read at the start, and again with every new token. */
export function useChat(onSent: () => void) {
  const cache = useQueryClient();
  const userId = useAuthStore((session) => session.user?.id);
  // A tool may have changed anything that the other pages hold.
  const onShopChanged = () => cache.invalidateQueries();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a chat is one user's
  const chat = useMemo(() => createChat({ onSent, onShopChanged }), [userId]);
  const token = useAuthStore((session) => session.token);
  useEffect(() => {
    if (token) {
      chat.loadSavedThreads();
      fetchAiWallet().catch(() => {});
    }
    return chat.abandonLoad;
  }, [chat, token]);
  return [useStore(chat.store), chat] as const;
}
