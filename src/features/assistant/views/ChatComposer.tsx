/*
 * Lays out the input area of the chat: an image button, the text field, the send button and a
 * short notice below. The prompt components inside the provider handle the typed text, and
 * submitting passes only that text to `onSend`. While an answer is being processed, the input is
 * disabled and a spinner of the same round shape replaces the send button.
 */
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { PromptInputProvider } from '../prompt/attachments';
import { PromptInput, PromptInputSubmit, PromptInputTextarea } from '../prompt/PromptInput';
import {
  PromptInputActionMenu,
  PromptInputActionMenuTrigger,
  PromptInputBody,
  PromptInputFooter,
  PromptInputTools,
  roundButton,
} from '../prompt/PromptInputLayout';

type Props = {
  disabled?: boolean;
  /** Shows a spinner in place of the "send" button. */
  processing?: boolean;
  /**
   * Space to keep free at the bottom. The padding is the inset plus 6 but at least 12, so 34 gives
   * 40 and 0 gives 12.
   */
  bottomInset?: number;
  onSend: (text: string) => void;
  onPickImage: () => void;
};

/**
 * `memo` skips a render only if the props are unchanged, so the parent should pass stable
 * callbacks.
 */
export const ChatComposer = memo(function ChatComposer({ disabled, processing, bottomInset = 0, onSend, onPickImage }: Props) {
  const theme = useTheme();
  return (
    <View style={[styles.band, { backgroundColor: theme.background, paddingBottom: Math.max(bottomInset + 6, 12) }]}>
      <PromptInputProvider>
        <PromptInput disabled={disabled || processing} onSubmit={({ text }) => onSend(text)} style={styles.column}>
          <PromptInputBody>
            <PromptInputActionMenu>
              <PromptInputActionMenuTrigger onPress={onPickImage} />
            </PromptInputActionMenu>
            <PromptInputTextarea />
            {processing ? (
              <View style={[roundButton, { backgroundColor: theme.accent }]}>
                <ActivityIndicator size="small" color={theme.onAccent} accessibilityLabel="Korvanta AI is answering" />
              </View>
            ) : (
              <PromptInputSubmit />
            )}
          </PromptInputBody>
          <PromptInputFooter>
            <PromptInputTools>
              <Txt v="small" style={styles.hint}>
                AI can make mistakes. Check key numbers before acting.
              </Txt>
            </PromptInputTools>
          </PromptInputFooter>
        </PromptInput>
      </PromptInputProvider>
    </View>
  );
});

/**
 * `column` limits the width on wide screens, and `flexShrink` lets the notice wrap instead of
 * overflowing its row.
 */
const styles = StyleSheet.create({
  band: { paddingHorizontal: 12 },
  column: { maxWidth: 760, alignSelf: 'center' },
  hint: { flexShrink: 1, fontSize: 11, paddingHorizontal: 8 },
});
