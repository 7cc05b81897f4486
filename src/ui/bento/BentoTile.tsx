/*
 * Draws coloured tiles and the grid that holds them. A tone is turned into four colours from the
 * theme tokens, and the tile paints its box, icon and texts with them. Two contexts carry facts
 * downwards: a cell tells the tiles inside it to fill its height, and a tile tells its content
 * whether it stands on the plain surface colour. Other elements can get the same colours through
 * the hook, so that they match the tile.
 */
import { createContext, type ReactNode, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { PressBox } from '@/kit/PressBox';
import { OnSurfaceContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import type { UiTokens } from '@/lib/look/uiTokens';

export type BentoTone = 'surface' | 'accent' | 'ink' | 'soft' | 'warning' | 'success' | 'danger';

/** `chip` is the background of small elements on the tile. */
type BentoPalette = { bg: string; fg: string; muted: string; chip: string };

function bentoPalette({ color }: UiTokens, tone: BentoTone): BentoPalette {
  switch (tone) {
    case 'surface':
      return { bg: color.surface, fg: color.text, muted: color.muted, chip: color.primarySofter };
    case 'accent': {
      // Muted text is black at 70% or white at 82%, so the primary colour shines through. The
      // black variant needs the exact text `#000000` in `onPrimary`; any other value gets the
      // white one.
      const muted = color.onPrimary === '#000000' ? 'rgba(0,0,0,0.7)' : 'rgba(255,255,255,0.82)';
      return { bg: color.primary, fg: color.onPrimary, muted, chip: 'rgba(255,255,255,0.18)' };
    }
    case 'ink':
      return { bg: color.ink, fg: color.onInk, muted: color.inkMuted, chip: 'rgba(255,255,255,0.14)' };
    case 'soft':
      return { bg: color.primarySoft, fg: color.accent, muted: color.accent, chip: color.surface };
    default:
      // Only `warning`, `success` and `danger` get here. For `warning`, the background is
      // `color.warningSoft` and the texts are `color.warning`. A new tone without its own case
      // needs both names in the tokens.
      return { bg: color[`${tone}Soft`], fg: color[tone], muted: color[tone], chip: color.surface };
  }
}

/** Returns the colours of a tile, for elements that must match the tile. */
export const useBentoPalette = (tone: BentoTone = 'surface'): BentoPalette => bentoPalette(useUi(), tone);

/** Whether the tile is in a `BentoCell`. The tile then fills the cell, so that all tiles of a row are equally high. */
const InCellContext = createContext(false);

type TileProps = {
  tone?: BentoTone;
  label?: string;
  icon?: GlyphName;
  /** Shown to the right of the label. */
  trailing?: ReactNode;
  /** The number 0 is not shown. Pass the text "0" instead. */
  value?: string | number | null;
  /**
   * Appears only beside a shown `value`; without one, the unit is left out too.
   */
  unit?: string;
  caption?: string | null;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export function BentoTile({
  tone = 'surface',
  label,
  icon,
  trailing,
  value,
  unit,
  caption,
  onPress,
  style,
  children,
}: TileProps) {
  const { radius, lift, border, tabular } = useUi();
  const { bg, fg, muted } = useBentoPalette(tone);
  // This value replaces the one from outside. The content of a coloured tile therefore gets false,
  // even when the tile itself stands on a card.
  const onSurface = tone === 'surface';
  // Later entries win, so the caller's `style` can override the colours, the radius and the growth
  // of the tile.
  const tileStyle = [
    styles.tile,
    { backgroundColor: bg, borderRadius: radius.card },
    onSurface && [lift, border],
    use(InCellContext) && styles.fillCell,
    style,
  ];
  return (
    <PressBox onPress={onPress} style={tileStyle}>
      <OnSurfaceContext value={onSurface}>
        {!!(label || icon || trailing) && (
          <View style={styles.head}>
            <View style={styles.label}>
              {!!icon && <Icon name={icon} size={16} color={muted} />}
              {!!label && (
                <Txt v="small" color={muted} numberOfLines={2} style={styles.shrink}>
                  {label}
                </Txt>
              )}
            </View>
            {!!trailing && <View>{trailing}</View>}
          </View>
        )}
        {!!value && (
          <View style={styles.figure}>
            <Txt
              v="title"
              color={fg}
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.6}
              style={[tabular, styles.value]}
            >
              {value}
            </Txt>
            {!!unit && (
              <Txt v="smallBold" color={fg} style={styles.unit}>
                {unit}
              </Txt>
            )}
          </View>
        )}
        {!!caption && (
          <Txt v="small" color={muted} numberOfLines={2}>
            {caption}
          </Txt>
        )}
        {children}
      </OnSurfaceContext>
    </PressBox>
  );
}

type GridProps = { style?: StyleProp<ViewStyle>; children?: ReactNode };

export const BentoGrid = ({ style, children }: GridProps) => <View style={[styles.grid, style]}>{children}</View>;

/** A cell with half the width of the grid. It has the whole width with `span={2}`, or if no other cell is in its row. */
export function BentoCell({ span = 1, style, children }: GridProps & { span?: 1 | 2 }) {
  // The basis of a half cell is 45% and not 50%, to leave room for the gap of 10. In a grid of
  // 340, two cells need 153 + 10 + 153 = 316, so they fit and grow to 165 each; with 50% they
  // would need 350 and wrap. In a grid of 280, the minimum width of 140 applies, two cells need
  // 290, and each gets its own row.
  return (
    <View style={[span === 2 ? styles.fullCell : styles.halfCell, style]}>
      <InCellContext value>{children}</InCellContext>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { padding: 16, gap: 6, overflow: 'hidden' },
  fillCell: { flexGrow: 1 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1 },
  shrink: { flexShrink: 1 },
  figure: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  value: { flexShrink: 1, fontSize: 28, lineHeight: 34, letterSpacing: -0.8 },
  unit: { opacity: 0.85 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, width: '100%' },
  fullCell: { width: '100%' },
  halfCell: { flexGrow: 1, flexBasis: '45%', minWidth: 140 },
});
