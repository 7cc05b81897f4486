/*
 * Shows the AI chat: a header, the conversation, the field for a new message and a sidebar with
 * earlier chats. `useChat` supplies the state and the handlers, and the parts below only receive
 * them. The wallet comes from the session, so the saldo in the header changes as soon as other
 * code updates the session.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useAuthStore } from '@/core/session/authStore';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { Conversation } from './Conversation';
import { canSend } from './chat/createChat';
import { activeThreadOf } from './chat/threadStore';
import { hasBegun } from './chat/threads';
import { useChat } from './chat/useChat';
import { useFollowEnd } from './useFollowEnd';
import { ChatComposer } from './views/ChatComposer';
import { ChatHeader } from './views/ChatHeader';
import { ChatHistorySidebar } from './views/ChatHistorySidebar';
import { saldoLabelOf } from './wallet';

/**
 * Listens to the `did` events because Android does not send the `will` events.
 */
function useKeyboardOpen(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setOpen(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setOpen(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isOpen;
}

export function AskAiScreen() {
  const locale = useLocale();
  const wallet = useAuthStore((state) => state.shop?.ai_wallet);
  const insets = useSafeAreaInsets();
  // An open keyboard covers the bottom safe area. The composer then gets an inset of 0, or a gap
  // as high as `insets.bottom` would remain above the keyboard.
  const keyboardOpen = useKeyboardOpen();
  const autoScroll = useFollowEnd();
  // `useFollowEnd` has to run first, because the chat receives its `follow`. The same `autoScroll`
  // goes to the conversation, so both control one scroll position.
  const [state, chat] = useChat(autoScroll.follow);
  // Until the thread has begun, the header shows the label of the route instead of the thread's
  // title.
  const thread = activeThreadOf(state);

  // The sidebar gets `onRetry` only after the list has failed to load.
  return (
    <View style={styles.page}>
      <DashboardFrame fullWidth showHeader={false} scrollEnabled={false}>
        <ChatHeader
          title={hasBegun(thread) ? thread.title : (getRouteText('/ask-ai', locale)?.label ?? '')}
          saldoLabel={saldoLabelOf(wallet)}
          newChatDisabled={state.busy}
          locale={locale}
          onToggleSidebar={chat.toggleHistory}
          onNewChat={chat.handleNewChat}
        />
        <Conversation state={state} chat={chat} autoScroll={autoScroll} locale={locale} />
        <ChatComposer
          disabled={!canSend(state)}
          processing={state.busy}
          bottomInset={keyboardOpen ? 0 : insets.bottom}
          onSend={chat.handleSend}
          onPickImage={chat.handlePickImage}
        />
      </DashboardFrame>
      <ChatHistorySidebar
        visible={state.historyVisible}
        threads={state.threads}
        activeConversationId={state.activeId}
        loading={state.loading}
        onRetry={state.listFailed ? chat.loadSavedThreads : undefined}
        locale={locale}
        onClose={chat.closeHistory}
        onNewChat={chat.handleNewChat}
        onSelectConversation={chat.handleSelectConversation}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
