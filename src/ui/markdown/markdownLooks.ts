import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import type { FontFamilies } from '@/core/theme/fontThemes';
import type { ThemeColors } from '@/core/theme/themeColors';

type TextElement = 'body' | 'strong' | 'code' | 'blockCode' | 'link' | 'headerText' | 'heading1' | 'heading2' | 'heading3';
type BoxElement = 'codeBlock' | 'quote' | 'rule' | 'table' | 'row' | 'headerCell' | 'cell';
export type MarkdownLooks = Record<TextElement, TextStyle> & Record<BoxElement, ViewStyle> & { image: ImageStyle };
export type MarkdownStyles = Partial<MarkdownLooks>;

export function markdownLooks(theme: ThemeColors, fonts: FontFamilies, overrides: MarkdownStyles = {}): MarkdownLooks {
  const bold = { fontFamily: fonts.bodySemibold };
  const cell = { flex: 1, minWidth: 104, paddingHorizontal: 10, paddingVertical: 8 };
  const looks: MarkdownLooks = {
    body: { color: theme.text, fontFamily: fonts.sans, fontSize: 14, lineHeight: 21 },
    strong: bold,
    code: { fontFamily: fonts.mono, fontSize: 13, backgroundColor: theme.surfaceHigh },
    blockCode: { color: theme.text, fontFamily: fonts.mono, fontSize: 13, lineHeight: 19 },
    link: { color: theme.accent, textDecorationLine: 'underline' },
    headerText: bold,
    heading1: { ...bold, fontSize: 22, lineHeight: 29 },
    heading2: { ...bold, fontSize: 19, lineHeight: 26 },
    heading3: { ...bold, fontSize: 16, lineHeight: 23 },
    codeBlock: { backgroundColor: theme.surfaceHigh, borderColor: theme.border, borderWidth: 1, borderRadius: 12, padding: 10 },
    quote: { borderLeftColor: theme.border, borderLeftWidth: 3, paddingLeft: 10, gap: 8 },
    rule: { height: 1, backgroundColor: theme.border },
    table: { flexGrow: 1, borderColor: theme.border, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
    row: { flexDirection: 'row', borderTopColor: theme.border, borderTopWidth: 1 },
    headerCell: { ...cell, backgroundColor: theme.accentSoft },
    cell,
    image: { width: 220, height: 160, borderRadius: 12 },
  };
  for (const [name, override] of Object.entries(overrides))
    Object.assign(looks, { [name]: { ...looks[name as TextElement], ...override } });
  return looks;
}
