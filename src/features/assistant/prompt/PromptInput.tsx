import { createContext, type ReactNode, use, useState } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { type PromptInputAttachment, usePromptInputAttachments } from './attachments';
import { roundButton } from './PromptInputLayout';

type PromptInputState = { text: string; setText: (text: string) => void; handleSubmit: () => void; isDisabled: boolean };
const PromptContext = createContext<PromptInputState | null>(null);

function usePrompt(): PromptInputState {
  const prompt = use(PromptContext);
  if (!prompt) throw new Error('Must be inside PromptInput');
  return prompt;
}

type Props = {
  onSubmit?: (prompt: { text: string; files: PromptInputAttachment[] }) => void;
  /** Disables sending. The user can still type, and the text is kept. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Holds the typed text in its own state, so that typing does not re-render the page around it. */
export function PromptInput({ onSubmit, disabled = false, style, children }: Props) {
  const theme = useTheme();
  const { files, clear } = usePromptInputAttachments();
  const [text, setText] = useState('');
  function handleSubmit() {
    onSubmit?.({ text, files });
    setText('');
    clear();
  }
  const isDisabled = disabled || (!text.trim() && files.length === 0);
  return (
    <PromptContext value={{ text, setText, handleSubmit, isDisabled }}>
      <View style={[styles.whole, style]}>
        <View style={[styles.box, { borderColor: theme.cardBorder, backgroundColor: theme.backgroundElement }]}>{children}</View>
      </View>
    </PromptContext>
  );
}

export function PromptInputTextarea() {
  const theme = useTheme();
  const { bodyMedium: fontFamily } = useFontFamilies();
  const { text, setText } = usePrompt();
  return (
    <View style={styles.field}>
      {/* An invisible copy of the text sets the height, because a field in a browser does not grow or shrink with its text. */}
      <Text aria-hidden style={[styles.text, styles.copy, { fontFamily }]}>{`${text}\u200b`}</Text>
      <TextInput
        multiline
        value={text}
        onChangeText={setText}
        placeholder="Message Korvanta AI"
        accessibilityLabel="Message Korvanta AI"
        placeholderTextColor={theme.textMuted}
        style={[StyleSheet.absoluteFill, styles.text, styles.input, { fontFamily, color: theme.text }]}
      />
    </View>
  );
}

export function PromptInputSubmit() {
  const theme = useTheme();
  const { handleSubmit, isDisabled } = usePrompt();
  return (
    <Tap
      accessibilityLabel="Send message"
      disabled={isDisabled}
      onPress={handleSubmit}
      style={[roundButton, { backgroundColor: theme.accent, opacity: isDisabled ? 0.5 : 1 }]}
    >
      <Icon name="arrow-up" size={20} color={theme.onAccent} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  whole: { width: '100%' },
  box: { borderRadius: 28, borderWidth: 1, padding: 8 },
  field: { flex: 1, minWidth: 0, minHeight: 40, maxHeight: 128, overflow: 'hidden' },
  text: { fontSize: 16, lineHeight: 22, paddingVertical: 9, paddingHorizontal: 4 },
  copy: { opacity: 0 },
  input: { textAlignVertical: 'center', outlineStyle: 'solid', outlineWidth: 0 },
});
