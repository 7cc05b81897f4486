import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Shadows } from '@/core/theme/tokens';
import { IconWell } from '@/kit/Badges';
import { Button, IconButton } from '@/kit/Button';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { onBackButton } from '@/platform/input/backButton';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import '@/texts/assistant/assistant';
import { type AiChatThread, hasBegun, withoutMarkup } from '../chat/threads';
import { Sidebar, SidebarContent, SidebarHeader, SidebarItem } from '../prompt/SidePanel';
import { ChatHistorySkeleton } from './ChatSkeletons';

type Props = {
  visible: boolean;
  threads: AiChatThread[];
  activeConversationId: string;
  loading: boolean;
  /** Set if the saved conversations failed to load. */
  onRetry?: () => void;
  locale: AppLocale;
  onClose: () => void;
  onNewChat: () => void;
  onSelectConversation: (id: string) => void;
};

export function ChatHistorySidebar(props: Props) {
  const { visible, loading, locale, onClose, onNewChat } = props;
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  // The back button closes only this panel. Leaving the screen would lose an action that waits for approval.
  useEffect(() => {
    if (!visible) return;
    return onBackButton(() => {
      onClose();
      return true;
    });
  }, [visible, onClose]);
  if (!visible) return null;
  const position = { top: insets.top + 8, bottom: insets.bottom + 8 };
  return (
    <View style={StyleSheet.absoluteFill}>
      <Tap accessibilityLabel="Close chat history" onPress={onClose} style={[StyleSheet.absoluteFill, styles.backdrop]} />
      <Sidebar style={[styles.panel, position, { backgroundColor: theme.backgroundElement, borderColor: theme.border }]}>
        <SidebarHeader style={[styles.header, { borderColor: theme.border }]}>
          <IconWell icon="message-square" tone="primary" size={32} />
          <View style={styles.wide}>
            <Txt v="heading">{t(locale, 'ai.chats')}</Txt>
            <Txt v="small">{t(locale, 'ai.recentConversations')}</Txt>
          </View>
          <IconButton icon="x" variant="soft" size={36} label="Close chat history" onPress={onClose} />
        </SidebarHeader>
        <Button variant="soft" block icon="edit" label={t(locale, 'ai.newChat')} onPress={onNewChat} />
        <SidebarContent>
          <ScrollView showsVerticalScrollIndicator={false}>
            {loading ? <ChatHistorySkeleton /> : <Threads {...props} />}
          </ScrollView>
        </SidebarContent>
      </Sidebar>
    </View>
  );
}

function Threads({ threads, activeConversationId, onRetry, locale, onSelectConversation }: Props) {
  const theme = useTheme();
  const begunThreads = threads.filter(hasBegun);
  if (begunThreads.length === 0 && !onRetry) return <Txt v="muted">{t(locale, 'ai.previewNewChat')}</Txt>;
  return (
    <FadeInContent>
      {onRetry && <RetryLine message="Could not load AI chats" onRetry={onRetry} />}
      {begunThreads.map(({ id, title, stamp, preview }, index) => (
        <View key={id} style={index > 0 && { borderTopWidth: 1, borderColor: theme.cardBorder }}>
          <SidebarItem
            accessibilityRole="button"
            accessibilityState={{ selected: id === activeConversationId }}
            onPress={() => onSelectConversation(id)}
          >
            <View style={[styles.row, id === activeConversationId && { backgroundColor: theme.backgroundSelected }]}>
              <View style={styles.line}>
                <Txt v="bodyBold" numberOfLines={1} style={styles.wide}>
                  {title}
                </Txt>
                <Txt v="small" style={styles.stamp}>
                  {stamp}
                </Txt>
              </View>
              <Txt v="small" numberOfLines={1}>
                {withoutMarkup(preview)}
              </Txt>
            </View>
          </SidebarItem>
        </View>
      ))}
    </FadeInContent>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(15, 16, 33, 0.14)' },
  panel: {
    position: 'absolute',
    left: 0,
    width: '82%',
    maxWidth: 302,
    gap: 12,
    padding: 12,
    borderRightWidth: 1,
    borderTopRightRadius: 24,
    borderBottomRightRadius: 24,
    boxShadow: Shadows.floating,
  },
  header: { alignItems: 'center', gap: 10, paddingBottom: 12, borderBottomWidth: 1 },
  wide: { flex: 1, minWidth: 0 },
  row: { minHeight: 52, justifyContent: 'center', borderRadius: 10, paddingHorizontal: 10, paddingVertical: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stamp: { fontSize: 11 },
});
