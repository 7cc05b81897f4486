import { memo, useEffect, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { nativeDriver } from '@/platform/views/nativeDriver';
import { type ChatMessage, THINKING } from '../chat/threads';
import { type ReplyActions, RichMessageContent } from '../reply/RichMessageContent';
import { ReasoningPanel } from './ReasoningPanel';

export const MessageBubble = memo(function MessageBubble({ message, ...actions }: ReplyActions & { message: ChatMessage }) {
  const theme = useTheme();
  const ui = useUi();
  const text = message.parts.flatMap((part) => (part.type === 'text' ? [part.text] : [])).join('\n');

  if (message.role === 'user')
    return (
      <View style={[bubbleStyles.bubble, bubbleStyles.user, { backgroundColor: ui.color.primary }]}>
        <RichMessageContent text={text} isUser {...actions} />
      </View>
    );
  return (
    <View style={bubbleStyles.row}>
      <View style={[styles.avatar, { backgroundColor: theme.accentSoft }]}>
        <Icon name="star" size={16} color={theme.accent} />
      </View>
      <View style={[raised(ui), bubbleStyles.bubble, bubbleStyles.assistant]}>
        {text.trim() === THINKING ? <BlinkingThinking /> : <RichMessageContent text={text} isUser={false} {...actions} />}
        <ReasoningPanel items={message.reasoning} />
      </View>
    </View>
  );
});

function BlinkingThinking() {
  const { accent } = useTheme();
  const [phase] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Use a single animation for fading in and out. A loop over two animations would call the JavaScript thread after each one.
    const pulse = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: 1240, easing: (x) => x, useNativeDriver: nativeDriver }),
    );
    pulse.start();
    return () => pulse.stop();
  }, [phase]);
  const opacity = phase.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.28, 1, 0.28] });
  return (
    <Animated.View style={[styles.thinking, { opacity }]}>
      <ActivityIndicator size="small" color={accent} accessibilityLabel={THINKING} />
      <Txt v="bodyBold" color={accent}>
        {THINKING}
      </Txt>
    </Animated.View>
  );
}

/** The shapes of the messages and of their placeholders. */
export const bubbleStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  bubble: { borderRadius: 20, paddingHorizontal: 14, paddingVertical: 10 },
  user: { alignSelf: 'flex-end', maxWidth: '86%', borderBottomRightRadius: 6 },
  assistant: { flexShrink: 1, minWidth: 0, borderTopLeftRadius: 6 },
});

const styles = StyleSheet.create({
  avatar: { width: 30, height: 30, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  thinking: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
