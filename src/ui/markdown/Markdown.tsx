// biome-ignore-all lint/suspicious/noArrayIndexKey: the elements of a text have no identity except their place
import type { MarkedToken, Token, Tokens } from 'marked';
import { memo, useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useTheme } from '@/core/theme/themeColors';
import { inline } from './Inline';
import { MarkdownImage } from './MarkdownImage';
import { type MarkdownLooks, type MarkdownStyles, markdownLooks } from './markdownLooks';
import { tokensOf } from './tokensOf';

/** Shows Markdown from an untrusted author. HTML has no effect, and only safe links open. */
export const Markdown = memo(function Markdown({ text, styles: wishes }: { text: string; styles?: MarkdownStyles }) {
  const theme = useTheme();
  const fonts = useFontFamilies();
  const looks = useMemo(() => markdownLooks(theme, fonts, wishes), [theme, fonts, wishes]);
  if (!text.trim()) return <Text style={looks.body}> </Text>;
  return <View style={styles.blocks}>{blocks(tokensOf(text), looks)}</View>;
});

type Drawn<Kind> = { token: Kind; looks: MarkdownLooks };

const blocks = (tokens: Token[], looks: MarkdownLooks) =>
  tokens.map((token, place) => <SettledBlock key={place} token={token as MarkedToken} looks={looks} />);

/** If text is added at the end, only the last block re-renders. */
const SettledBlock = memo(Block, (was, now) => was.token.raw === now.token.raw && was.looks === now.looks);

function Block({ token, looks }: Drawn<MarkedToken>) {
  switch (token.type) {
    case 'space':
    case 'def':
    case 'checkbox':
      return null;
    case 'heading':
      return (
        <Text
          accessibilityRole="header"
          style={[looks.body, [looks.heading1, looks.heading2][token.depth - 1] ?? looks.heading3]}
        >
          {inline(token.tokens, looks)}
        </Text>
      );
    case 'paragraph':
    case 'text':
      return <Paragraph token={token.tokens ?? [token]} looks={looks} />;
    case 'code':
      return (
        <View style={looks.codeBlock}>
          <Text style={looks.blockCode}>{token.text}</Text>
        </View>
      );
    case 'blockquote':
      return <View style={looks.quote}>{blocks(token.tokens, looks)}</View>;
    case 'hr':
      return <View style={looks.rule} />;
    case 'list':
      return <List token={token} looks={looks} />;
    case 'table':
      return <Table token={token} looks={looks} />;
    default:
      return <Text style={looks.body}>{token.raw.trim()}</Text>;
  }
}

/** Shows the pictures of a paragraph below its text. */
function Paragraph({ token: tokens, looks }: Drawn<Token[]>) {
  const words = tokens.filter(({ type }) => type !== 'image' && type !== 'checkbox');
  const images = tokens.filter((token): token is Tokens.Image => token.type === 'image');
  return (
    <>
      {words.some(({ raw }) => raw.trim()) && <Text style={looks.body}>{inline(words, looks)}</Text>}
      {images.map(({ href, text }, place) => (
        <MarkdownImage key={place} address={href} alt={text} looks={looks} />
      ))}
    </>
  );
}

function List({ token: { items, ordered, start }, looks }: Drawn<Tokens.List>) {
  const markOf = ({ task, checked }: Tokens.ListItem, place: number) => {
    if (task) return checked ? '☑' : '☐';
    return ordered ? `${Number(start) + place}.` : '•';
  };
  return (
    <View style={styles.list}>
      {items.map((item, place) => (
        <View key={place} style={styles.item}>
          <Text style={looks.body}>{markOf(item, place)}</Text>
          <View style={[styles.list, styles.itemText]}>{blocks(item.tokens, looks)}</View>
        </View>
      ))}
    </View>
  );
}

function Table({ token: { header, rows }, looks }: Drawn<Tokens.Table>) {
  const cells = (row: Tokens.TableCell[]) =>
    row.map((cell, place) => (
      <View key={place} style={cell.header ? looks.headerCell : looks.cell}>
        <Text style={[looks.body, cell.header && looks.headerText, { textAlign: cell.align ?? 'left' }]}>
          {inline(cell.tokens, looks)}
        </Text>
      </View>
    ));
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.sideways}>
      <View style={[looks.table, { width: header.length * Number(looks.cell.minWidth) + 2 }]}>
        <View style={styles.header}>{cells(header)}</View>
        {rows.map((row, place) => (
          <View key={place} style={looks.row}>
            {cells(row)}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: 8 },
  list: { gap: 4 },
  item: { flexDirection: 'row', gap: 8 },
  itemText: { flexShrink: 1 },
  sideways: { flexGrow: 1 },
  header: { flexDirection: 'row' },
});
