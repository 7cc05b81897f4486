/*
 * Draws one selectable theme card: a radio area with the mockup, name, optional badge and tagline,
 * and below it an optional button for a full preview. The card keeps no choice of its own;
 * `selected` sets its colours, its check mark and its accessibility state together. The two
 * pressable areas are siblings, not nested, so pressing the preview button does not also select
 * the theme.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Radius } from '@/core/theme/tokens';
import { Icon } from '@/kit/icons/Glyph';
import { useFill } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { Pressable } from '@/ui/motion/Pressable';
import type { CardWidth } from './ThemeGroup';

type Preview = { label: string; accessibilityLabel: string; disabled: boolean; onPress: () => void };

type Props = {
  /**
   * A number is in points; a percentage is relative to the grid and serves until the grid is
   * measured.
   */
  width: CardWidth;
  name: string;
  tagline: string;
  selected: boolean;
  onSelect: () => void;
  mockup: ReactNode;
  /**
   * Without this, the card has no button at all. To show a button that can't be pressed, pass it
   * with `disabled` set.
   */
  preview?: Preview;
  badge?: string;
  /**
   * Goes to the outermost view, so the reported layout covers the whole card and its position is
   * relative to the grid.
   */
  onLayout?: ViewProps['onLayout'];
};

export function ThemeOptionCard({ width, name, tagline, selected, onSelect, mockup, preview, badge, onLayout }: Props) {
  const theme = useTheme();
  // The badge uses these colours too, even on a card that is not selected.
  const selectedColors = { backgroundColor: theme.accentSoft, borderColor: theme.accent };
  const fill = useFill();
  return (
    <View
      onLayout={onLayout}
      style={[styles.card, { width }, selected ? selectedColors : { backgroundColor: fill, borderColor: theme.cardBorder }]}
    >
      <Pressable
        accessibilityRole="radio"
        accessibilityLabel={badge ? `${name} (${badge}). ${tagline}` : `${name}. ${tagline}`}
        accessibilityState={{ selected }}
        aria-checked={selected}
        onPress={onSelect}
        style={styles.body}
      >
        <View>
          {mockup}
          {selected && (
            <View style={[styles.check, { backgroundColor: theme.accent, borderColor: theme.backgroundElement }]}>
              <Icon name="check" size={13} color={theme.onAccent} />
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <View style={styles.nameRow}>
            <Txt v="smallBold" color={selected ? theme.accent : undefined} numberOfLines={1} style={styles.name}>
              {name}
            </Txt>
            {!!badge && (
              <View style={[styles.badge, selectedColors]}>
                <Txt v="label" color={theme.accent} style={styles.badgeText}>
                  {badge}
                </Txt>
              </View>
            )}
          </View>
          <Txt v="small">{tagline}</Txt>
        </View>
      </Pressable>
      {preview && <PreviewButton {...preview} fill={selected ? theme.backgroundElement : theme.surface} />}
    </View>
  );
}

/**
 * The rest props carry `accessibilityLabel`, `disabled` and `onPress` straight to the Pressable,
 * so a new field of `Preview` would reach it too.
 */
function PreviewButton({ label, fill, ...button }: Preview & { fill: string }) {
  const theme = useTheme();
  const buttonStyle = { backgroundColor: fill, borderColor: theme.cardBorder, opacity: button.disabled ? 0.45 : 1 };
  return (
    <Pressable accessibilityRole="button" {...button} style={[styles.preview, buttonStyle]}>
      <Icon name="external-link" size={15} color={theme.accent} />
      <Txt v="smallBold" color={theme.accent}>
        {label}
      </Txt>
    </Pressable>
  );
}

/**
 * `as const` keeps the literal types; as plain strings, these values would not fit the style types
 * when spread below.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Cards in one row stretch to the same height. `flexGrow` on the body takes up the spare height,
 * which keeps the preview buttons of a row aligned at the bottom.
 */
const styles = StyleSheet.create({
  card: { borderRadius: Radius.md, borderWidth: 2, padding: 8, gap: 8, justifyContent: 'space-between' },
  body: { gap: 8, flexGrow: 1 },
  check: { ...centred, position: 'absolute', top: -6, right: -6, width: 22, height: 22, borderRadius: 11, borderWidth: 2 },
  texts: { gap: 4 },
  nameRow: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 6 },
  name: { flexShrink: 1 },
  badge: { borderRadius: 999, borderWidth: StyleSheet.hairlineWidth, paddingHorizontal: 6, paddingVertical: 1 },
  badgeText: { fontSize: 10, lineHeight: 14, letterSpacing: 0.4 },
  preview: {
    ...centred,
    flexDirection: 'row',
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 10,
    borderRadius: Radius.sm,
    borderWidth: 1,
  },
});
