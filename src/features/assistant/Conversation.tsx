/*
 * Shows the active thread as a scrolling list of messages, with a card at the end if an action
 * waits for approval. A thread without messages shows a skeleton, an error or a start page
 * instead. The scroll position belongs to `autoScroll`, which the parent creates; this component
 * tells it when the content or the layout has changed.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import type { AppLocale } from '@/lib/texts';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { type Chat, isOccupied } from './chat/createChat';
import { activeThreadOf, type ChatState } from './chat/threadStore';
import type { useFollowEnd } from './useFollowEnd';
import { ConversationSkeleton } from './views/ChatSkeletons';
import { ConfirmationCard } from './views/ConfirmationCard';
import { EmptyChatState } from './views/EmptyChatState';
import { MessageBubble } from './views/MessageBubble';

type Props = { state: ChatState; chat: Chat; autoScroll: ReturnType<typeof useFollowEnd>; locale: AppLocale };

export function Conversation({ state, chat, autoScroll, locale }: Props) {
  const { id, messages, pendingConfirmation, isSummary } = activeThreadOf(state);
  const { follow, scrollIfFollowing } = autoScroll;
  // Applies to the message bubbles only. The confirmation card looks at `state.busy` alone.
  const disabled = isOccupied(state);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each thread opens at its end
  useEffect(follow, [id]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes may need a scroll to the end
  useEffect(() => {
    // Waits one frame so that the new content can be laid out first. If another change comes
    // before that, the cleanup cancels the outdated scroll.
    const frame = requestAnimationFrame(() => scrollIfFollowing());
    return () => cancelAnimationFrame(frame);
  }, [messages.length, pendingConfirmation, state.busy]);

  // This early return must stay below the effects, because React needs the same hooks in each
  // render and an empty thread can get messages later.
  if (messages.length === 0) {
    const isLoading = id === state.loadingThreadId;
    // A thread that is neither loading nor a summary is new and shows the start page. A summary
    // without messages that is not loading gets the error, and a retry selects the same thread
    // again.
    if (!isLoading && !isSummary) return <EmptyChatState locale={locale} onSend={chat.handleSend} />;
    return (
      <View style={[styles.area, styles.column]}>
        {isLoading ? (
          <ConversationSkeleton />
        ) : (
          <ErrorState title="Could not load AI chat" onRetry={() => chat.handleSelectConversation(id)} />
        )}
      </View>
    );
  }

  // `follow` comes first because the user has scrolled away, and `scrollIfFollowing` acts only
  // while the end is being followed.
  function jumpToLatest() {
    follow();
    scrollIfFollowing();
  }

  // Text that grows inside a message leaves `messages.length` unchanged, so the effect above does
  // not run. `onContentSizeChange` covers that case, without animation while the chat is busy,
  // because the size can then change many times in a row.
  return (
    <View style={styles.area}>
      <ScrollView
        ref={autoScroll.ref}
        testID="conversation"
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={80}
        onScroll={autoScroll.onScroll}
        onLayout={() => scrollIfFollowing({ animated: false })}
        onContentSizeChange={() => scrollIfFollowing({ animated: !state.busy })}
        contentContainerStyle={styles.column}
      >
        {messages.map((message) => (
          <MessageBubble
            key={message.id}
            message={message}
            disabled={disabled}
            onSend={chat.handleSend}
            onPickImage={chat.handlePickImage}
            onUseImageUrl={chat.handleUseImageUrl}
            onAskAiFindImage={chat.handleAskAiFindImage}
          />
        ))}
        {pendingConfirmation && (
          <ConfirmationCard
            confirmation={pendingConfirmation}
            disabled={state.busy}
            onApprove={chat.handleApproveConfirmation}
            onCancel={chat.handleCancelConfirmation}
          />
        )}
      </ScrollView>
      {autoScroll.isAway && (
        <IconButton
          icon="chevron-down"
          variant="ink"
          label="Scroll to latest message"
          onPress={jumpToLatest}
          style={styles.jump}
        />
      )}
    </View>
  );
}

/**
 * In a browser, `minHeight: 0` lets the area become smaller than its content, so that the list
 * scrolls inside it.
 */
const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 0, overflow: 'hidden' },
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  jump: { position: 'absolute', bottom: 8, alignSelf: 'center', borderRadius: 22 },
});
