// biome-ignore-all lint/suspicious/noArrayIndexKey: the parts of a message keep their index while more text arrives
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { openLink } from '@/platform/apps/openLink';
import { Markdown } from '@/ui/markdown/Markdown';
import { createAssistantMarkdownStyles, createUserMarkdownStyles } from './markdownStyles';
import { type ReplyFile, type ReplyOption, splitReply } from './segments';
import { type ImageActions, UploadRequestCard } from './UploadRequestCard';

export type ReplyActions = ImageActions & { onSend: (text: string) => void };

export function RichMessageContent({ text, isUser, onSend, ...actions }: ReplyActions & { text: string; isUser: boolean }) {
  const theme = useTheme();
  const fonts = useFontFamilies();
  const locale = useLocale();
  const segments = useMemo(() => splitReply(text), [text]);
  const markdownStyles = useMemo(
    () => (isUser ? createUserMarkdownStyles : createAssistantMarkdownStyles)(theme, fonts),
    [isUser, theme, fonts],
  );
  return (
    <View style={styles.column}>
      {segments.map((segment, index) => {
        if (segment.type === 'markdown') return <Markdown key={index} text={segment.content} styles={markdownStyles} />;
        if (segment.type === 'files') return <FileCards key={index} files={segment.files} />;
        if (segment.type === 'upload') return <UploadRequestCard key={index} {...actions} locale={locale} />;
        return <OptionChips key={index} options={segment.options} disabled={actions.disabled} onSend={onSend} />;
      })}
    </View>
  );
}

function OptionChips({ options, disabled, onSend }: Pick<ReplyActions, 'disabled' | 'onSend'> & { options: ReplyOption[] }) {
  const theme = useTheme();
  return (
    <View style={styles.chips}>
      {options.map(({ label, value }, index) => (
        <Tap
          key={index}
          disabled={disabled}
          onPress={() => onSend(value)}
          style={[styles.chip, { backgroundColor: theme.accentMuted }]}
        >
          <Txt v="smallBold" color={theme.accent}>
            {label}
          </Txt>
        </Tap>
      ))}
    </View>
  );
}

function FileCards({ files }: { files: ReplyFile[] }) {
  const theme = useTheme();
  return (
    <View style={styles.column}>
      {files.map(({ name, url }, index) => (
        <Tap
          key={index}
          accessibilityRole="link"
          accessibilityLabel={name || url}
          onPress={() => openLink(url)}
          style={[styles.file, { backgroundColor: theme.surface }]}
        >
          <Icon name="paperclip" size={16} color={theme.accent} />
          <Txt v="smallBold" numberOfLines={1} style={styles.name}>
            {name}
          </Txt>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    borderRadius: 20,
    paddingHorizontal: 14,
    paddingVertical: 6,
    justifyContent: 'center',
  },
  file: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, borderRadius: 14, paddingHorizontal: 12 },
  name: { flexShrink: 1 },
});
