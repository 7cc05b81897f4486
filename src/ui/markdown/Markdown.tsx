// biome-ignore-all lint/suspicious/noArrayIndexKey: the elements of a text have no identity except their place
import type { MarkedToken, Token, Tokens } from 'marked';
import { memo, useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useTheme } from '@/core/theme/themeColors';
import { renderInline } from './Inline';
import { MarkdownImage } from './MarkdownImage';
import { type MarkdownLooks, type MarkdownStyles, markdownLooks } from './markdownLooks';
import { tokensOf } from './tokensOf';

/** Shows Markdown from an untrusted author. HTML has no effect, and only safe links open. */
export const Markdown = memo(function Markdown({ text, styles: overrides }: { text: string; styles?: MarkdownStyles }) {
  const theme = useTheme();
  const fonts = useFontFamilies();
  // `MemoizedBlock` compares `looks` by identity, so a new object would render every block again.
  // A caller should therefore pass the same `styles` object each time.
  const looks = useMemo(() => markdownLooks(theme, fonts, overrides), [theme, fonts, overrides]);
  // The space keeps the height of one line for a blank text. This return has to stay below the
  // hooks, which must run on every render.
  if (!text.trim()) return <Text style={looks.body}> </Text>;
  return <View style={styles.blocks}>{renderBlocks(tokensOf(text), looks)}</View>;
});

type BlockProps<Kind> = { token: Kind; looks: MarkdownLooks };

/**
 * Also called by `Block` and `List` for what is inside quotes and list items, so nested blocks are
 * memoized in the same way.
 */
const renderBlocks = (tokens: Token[], looks: MarkdownLooks) =>
  tokens.map((token, index) => <MemoizedBlock key={index} token={token as MarkedToken} looks={looks} />);

/** If text is added at the end, only the last block re-renders. */
const MemoizedBlock = memo(Block, (previous, next) => previous.token.raw === next.token.raw && previous.looks === next.looks);

function Block({ token, looks }: BlockProps<MarkedToken>) {
  switch (token.type) {
    // Blank lines and link definitions have nothing to show, and `List` draws the checkbox as the
    // bullet of its item.
    case 'space':
    case 'def':
    case 'checkbox':
      return null;
    case 'heading':
      // Depth 1 picks `heading1` and depth 2 `heading2`. From depth 3 on, the lookup finds nothing
      // and `heading3` applies.
      return (
        <Text
          accessibilityRole="header"
          style={[looks.body, [looks.heading1, looks.heading2][token.depth - 1] ?? looks.heading3]}
        >
          {renderInline(token.tokens, looks)}
        </Text>
      );
    case 'paragraph':
    // The text of a list item can arrive as a bare `text` token. If that has no inline tokens, it
    // is wrapped in an array itself, and `renderInline` then decodes its entities.
    case 'text':
      return <Paragraph token={token.tokens ?? [token]} looks={looks} />;
    case 'code':
      return (
        <View style={looks.codeBlock}>
          <Text style={looks.blockCode}>{token.text}</Text>
        </View>
      );
    case 'blockquote':
      return <View style={looks.quote}>{renderBlocks(token.tokens, looks)}</View>;
    case 'hr':
      return <View style={looks.rule} />;
    case 'list':
      return <List token={token} looks={looks} />;
    case 'table':
      return <Table token={token} looks={looks} />;
    // Block HTML ends up here and is shown as it was typed, without the line breaks around it.
    default:
      return <Text style={looks.body}>{token.raw.trim()}</Text>;
  }
}

/** Shows the pictures of a paragraph below its text. */
function Paragraph({ token: tokens, looks }: BlockProps<Token[]>) {
  // The checkbox is left out because the bullet already shows it. A picture inside a link is part
  // of the link token, so it stays in the text and appears there as its alternative text.
  const textTokens = tokens.filter(({ type }) => type !== 'image' && type !== 'checkbox');
  const images = tokens.filter((token): token is Tokens.Image => token.type === 'image');
  // Between two pictures there is often only a space. The check on `raw` keeps that from becoming
  // an empty line above them.
  return (
    <>
      {textTokens.some(({ raw }) => raw.trim()) && <Text style={looks.body}>{renderInline(textTokens, looks)}</Text>}
      {images.map(({ href, text }, index) => (
        <MarkdownImage key={index} address={href} alt={text} looks={looks} />
      ))}
    </>
  );
}

function List({ token: { items, ordered, start }, looks }: BlockProps<Tokens.List>) {
  // A task shows its box even in a numbered list. Otherwise the numbers count up from the first
  // one: a list that starts at 3 gives "3." and "4.", whatever the author typed for the second
  // item.
  const bulletOf = ({ task, checked }: Tokens.ListItem, index: number) => {
    if (task) return checked ? '☑' : '☐';
    return ordered ? `${Number(start) + index}.` : '•';
  };
  return (
    <View style={styles.list}>
      {items.map((item, index) => (
        <View key={index} style={styles.item}>
          <Text style={looks.body}>{bulletOf(item, index)}</Text>
          <View style={[styles.list, styles.itemText]}>{renderBlocks(item.tokens, looks)}</View>
        </View>
      ))}
    </View>
  );
}

function Table({ token: { header, rows }, looks }: BlockProps<Tokens.Table>) {
  // Serves the header and the rows alike, as each cell knows whether it belongs to the header. A
  // column without an alignment goes to the left.
  const renderCells = (row: Tokens.TableCell[]) =>
    row.map((cell, index) => (
      <View key={index} style={cell.header ? looks.headerCell : looks.cell}>
        <Text style={[looks.body, cell.header && looks.headerText, { textAlign: cell.align ?? 'left' }]}>
          {renderInline(cell.tokens, looks)}
        </Text>
      </View>
    ));
  // A wide table scrolls sideways by itself instead of squeezing its columns. Its width grows with
  // the number of header cells, and `minWidth` has to be a plain number for that: `Number` would
  // turn a percentage into NaN.
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.sideways}>
      <View style={[looks.table, { width: header.length * Number(looks.cell.minWidth) + 2 }]}>
        <View style={styles.header}>{renderCells(header)}</View>
        {rows.map((row, index) => (
          <View key={index} style={looks.row}>
            {renderCells(row)}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * `itemText` has to shrink, because React Native does not shrink a view by default and a long item
 * would run past the edge instead of wrapping.
 */
const styles = StyleSheet.create({
  blocks: { gap: 8 },
  list: { gap: 4 },
  item: { flexDirection: 'row', gap: 8 },
  itemText: { flexShrink: 1 },
  sideways: { flexGrow: 1 },
  header: { flexDirection: 'row' },
});
