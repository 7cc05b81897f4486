import { useRouter } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import '@/texts/assistant/assistant';

type Props = {
  title: string;
  saldoLabel: string;
  newChatDisabled: boolean;
  locale: AppLocale;
  onToggleSidebar: () => void;
  onNewChat: () => void;
};

export const ChatHeader = memo(function ChatHeader({
  title,
  saldoLabel,
  newChatDisabled,
  locale,
  onToggleSidebar,
  onNewChat,
}: Props) {
  const router = useRouter();
  const { color } = useUi();
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { marginTop: insets.top + 2 }]}>
      <IconButton icon="chevron-left" label="Back" onPress={() => (router.canGoBack() ? router.back() : router.replace('/'))} />
      <View style={styles.titles}>
        <Txt v="title" accessibilityRole="header" numberOfLines={1}>
          {title}
        </Txt>
        {!!saldoLabel && (
          <Tap
            accessibilityRole="link"
            accessibilityLabel={`${saldoLabel}. Open AI balance`}
            hitSlop={8}
            onPress={() => router.push('/ai-balance')}
            style={styles.balance}
          >
            <Icon name="credit-card" size={13} color={color.accent} />
            <Txt v="smallBold" color={color.accent} numberOfLines={1}>
              {saldoLabel}
            </Txt>
          </Tap>
        )}
      </View>
      <IconButton icon="clock" label={t(locale, 'ai.chats')} onPress={onToggleSidebar} />
      <IconButton icon="edit" variant="primary" label={t(locale, 'ai.newChat')} disabled={newChatDisabled} onPress={onNewChat} />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  titles: { flex: 1, minWidth: 0 },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
