import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import { useStore } from 'zustand';
import { useAuthStore } from '@/core/session/authStore';
import { fetchAiWallet } from '../balance/api';
import { createChat } from './createChat';

export function useChat(onSent: () => void) {
  const cache = useQueryClient();
  const userId = useAuthStore((session) => session.user?.id);
  // The assistant may have changed any data with its tools, so re-read everything.
  const onShopChanged = () => cache.invalidateQueries();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another user gets a new chat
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
