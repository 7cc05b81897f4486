import type { FontFamilies } from '@/core/theme/fontThemes';
import type { ThemeColors } from '@/core/theme/themeColors';
import type { MarkdownStyles } from '@/ui/markdown/markdownLooks';

export const createAssistantMarkdownStyles = (theme: ThemeColors, fonts: FontFamilies): MarkdownStyles => ({
  body: { color: theme.textStrong, fontFamily: fonts.bodyMedium, fontSize: 15, lineHeight: 22 },
  code: { backgroundColor: theme.accentMuted, color: theme.accentStrong },
  heading1: { fontSize: 18, lineHeight: 25 },
  heading2: { fontSize: 17, lineHeight: 24 },
  heading3: { fontSize: 15, lineHeight: 22 },
  link: { textDecorationLine: 'none' },
});

/** The background of the user's messages is the main colour of the app. */
export function createUserMarkdownStyles(theme: ThemeColors, fonts: FontFamilies): MarkdownStyles {
  const styles = createAssistantMarkdownStyles(theme, fonts);
  const veil = 'rgba(255, 255, 255, 0.18)';
  return {
    ...styles,
    body: { ...styles.body, color: theme.onAccent },
    code: { backgroundColor: veil, color: theme.onAccent },
    headerCell: { backgroundColor: veil },
    link: { color: theme.onAccent },
  };
}
