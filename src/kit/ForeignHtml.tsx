/*
 * Shows an HTML string as native views. The string is parsed into a tree of blocks, and `Blocks`
 * and `Block` then call each other for quotes, list items and table cells, so nested content needs
 * no extra code. Inline pieces become nested texts, and pictures keep their own loading state. The
 * text style is computed once at the top and handed down through the recursion. Links and embedded
 * media both leave through `openLink`.
 */
import { Image } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { type HtmlBlock, type HtmlSpan, readForeignHtml } from '@/lib/text/foreignHtml';
import { openLink } from '@/platform/apps/openLink';
import { Chip } from './Chip';
import { useUi } from './KitProvider';
import { Divider } from './Rows';
import { Txt } from './Txt';

type Props = {
  html: string;
  /** The colour of plain text. The default is the muted colour. */
  color?: string;
};

/** Load this component with `late`, because the HTML parser is large. */
export function ForeignHtml({ html, color }: Props) {
  const ui = useUi();
  // Parsing depends on `html` alone, so a new theme or colour renders again without parsing again.
  const blocks = useMemo(() => readForeignHtml(html), [html]);
  // The line height follows the body size of the tokens: a size of 14 gives 21.7, rounded to 22.
  return <Blocks blocks={blocks} textStyle={{ color: color ?? ui.color.muted, lineHeight: Math.round(ui.size.body * 1.55) }} />;
}

/**
 * Draws one level of the tree. Each nested level gets its own column with the same gap of 8.
 */
const Blocks = ({ blocks, textStyle }: { blocks: HtmlBlock[]; textStyle: TextStyle }) => (
  <View style={styles.blocks}>
    {blocks.map((block, i) => (
      <Block key={i} block={block} textStyle={textStyle} />
    ))}
  </View>
);

/**
 * There is no default branch, so a new kind of block needs its own case here.
 */
function Block({ block, textStyle }: { block: HtmlBlock; textStyle: TextStyle }) {
  // The hook runs before the `switch`, so the order of hooks does not depend on the kind of block.
  // Quotes and tables use the result.
  const lineStyle = { borderColor: useUi().color.divider };
  switch (block.kind) {
    case 'text': {
      // The spans sit inside one `Txt`, so they wrap together as a single paragraph and inherit
      // its style.
      const spans = block.spans.map((span, i) => <Span key={i} {...span} />);
      // Plain text takes the style handed down. Headings do not, so the colour and line height
      // computed above do not reach them. Level 1 is drawn as `title`, level 2 as `heading` and
      // any deeper level as `bodyBold`.
      if (!block.heading) return <Txt style={textStyle}>{spans}</Txt>;
      return (
        <Txt v={block.heading === 1 ? 'title' : block.heading === 2 ? 'heading' : 'bodyBold'} accessibilityRole="header">
          {spans}
        </Txt>
      );
    }
    case 'image':
      return <Picture {...block} />;
    // Media is not played in place but offered as a link. An empty title falls back to the
    // address, so the chip has a label.
    case 'media':
      return <Chip icon="external-link" label={block.title || block.href} onPress={() => openLink(block.href)} />;
    case 'rule':
      return <Divider />;
    case 'quote':
      return (
        <View style={[styles.quote, lineStyle]}>
          <Blocks blocks={block.blocks} textStyle={textStyle} />
        </View>
      );
    // An item is itself a list of blocks, which is how lists nest. Numbers come from the position,
    // so an ordered list starts at 1 and a nested one counts anew.
    case 'list':
      return (
        <View>
          {block.items.map((item, i) => (
            <View key={i} style={styles.row}>
              <Txt style={[textStyle, styles.marker]}>{block.ordered ? `${i + 1}.` : '•'}</Txt>
              <View style={styles.grow}>
                <Blocks blocks={item} textStyle={textStyle} />
              </View>
            </View>
          ))}
        </View>
      );
    // The table draws the top and left lines, and each cell draws its right and bottom ones.
    // Neighbours thus share a line of width 1 instead of doubling it. The cells of a row have
    // equal widths.
    case 'table':
      return (
        <View style={[styles.table, lineStyle]}>
          {block.rows.map((cells, i) => (
            <View key={i} style={styles.row}>
              {cells.map((cell, j) => (
                <View key={j} style={[styles.grow, styles.cell, lineStyle]}>
                  <Blocks blocks={cell} textStyle={textStyle} />
                </View>
              ))}
            </View>
          ))}
        </View>
      );
  }
}

/** Uses React Native's `Text`, because the kit's `Text` would translate a bold word as if it were a whole text. */
function Span({ text, bold, italic, underline, struck, code, href }: HtmlSpan) {
  // The press handler and the link role are added only if `href` is not empty. The link colour
  // comes last in the list, so it wins over the styles before it.
  const { face, color } = useUi();
  return (
    <Text
      {...(href && { accessibilityRole: 'link', onPress: () => openLink(href) })}
      style={[
        bold && face.bold,
        italic && styles.italic,
        code && styles.code,
        (underline || !!href) && styles.underline,
        struck && styles.struck,
        !!href && { color: color.accent },
      ]}
    >
      {text}
    </Text>
  );
}

/** Keeps the proportions of the picture and never enlarges it. A picture that does not load disappears. */
function Picture({ src, alt }: { src: string; alt: string }) {
  // Undefined until the picture has loaded, when the box is 16:9 at full width. Then a picture of
  // 300 × 200 in a column of 360 is drawn 300 wide and 200 high, because its own width becomes the
  // limit. A height of 0 is not stored, since the aspect ratio divides by it.
  const [size, setSize] = useState<{ width: number; height: number } | 'failed'>();
  if (size === 'failed') return null;
  return (
    <Image
      source={{ uri: src }}
      accessibilityLabel={alt}
      contentFit="contain"
      onLoad={({ source }) => source.height > 0 && setSize(source)}
      onError={() => setSize('failed')}
      style={{ width: '100%', maxWidth: size?.width, aspectRatio: size ? size.width / size.height : 16 / 9 }}
    />
  );
}

const styles = StyleSheet.create({
  blocks: { gap: 8 },
  row: { flexDirection: 'row' },
  grow: { flex: 1, minWidth: 0 },
  marker: { minWidth: 20, paddingRight: 4 },
  quote: { borderLeftWidth: 3, paddingLeft: 12 },
  table: { borderTopWidth: 1, borderLeftWidth: 1 },
  cell: { borderRightWidth: 1, borderBottomWidth: 1, paddingHorizontal: 8, paddingVertical: 4 },
  italic: { fontStyle: 'italic' },
  code: { fontFamily: 'monospace' },
  underline: { textDecorationLine: 'underline' },
  struck: { textDecorationLine: 'line-through' },
});
