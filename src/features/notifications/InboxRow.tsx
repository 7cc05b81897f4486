/*
 * Provides the shared look of the inbox: a group heading, and a row with an icon badge, a column
 * of content and an optional trailing element. Consecutive rows form one card, with the caller
 * saying which row is first and which is last. A row with a press handler is tappable, and one
 * without is a plain view.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { Radius } from '@/core/theme/tokens';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { GroupLabel, IconBadge } from '@/ui/tiles/RowTile';

export const InboxHeading = ({ children }: { children: string }) => (
  <View style={styles.heading}>
    <GroupLabel>{children}</GroupLabel>
  </View>
);

type Props = {
  icon: string;
  /**
   * A key of the theme and not a colour value, so the row looks up the tint in the current theme.
   */
  color: keyof ThemeColors;
  /**
   * A row can be both first and last. A group of one then has all four corners rounded, a full
   * border and the shadow.
   */
  first: boolean;
  last: boolean;
  /**
   * Decides whether the row is tappable at all. Without it, `disabled` has no effect.
   */
  onPress?: () => void;
  disabled?: boolean;
  trailing?: ReactNode;
  children: ReactNode;
};

export function InboxRow({ icon, color, first, last, onPress, disabled, trailing, children }: Props) {
  const theme = useTheme();
  const { lift, border } = useUi();
  // Each row draws its own part of the card, because the list renders only visible rows.
  const card = [
    {
      backgroundColor: theme.backgroundElement,
      borderWidth: border.borderWidth,
      borderColor: border.borderColor,
      borderBottomWidth: last ? border.borderWidth : 0,
    },
    first ? styles.first : { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: theme.divider },
    // Only the last row has a shadow, so that the rows look like one card.
    last && [styles.last, lift],
  ];
  const content = (
    <>
      <IconBadge name={icon} tint={theme[color]} bg={theme.accentMuted} />
      <View style={styles.texts}>{children}</View>
      {trailing}
    </>
  );
  // Announcements take this path, as they pass no handler.
  if (!onPress) return <View style={[styles.row, card]}>{content}</View>;
  return (
    <Tap onPress={onPress} disabled={disabled} style={[styles.row, card]}>
      {content}
    </Tap>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: 6, paddingBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingHorizontal: 14, paddingVertical: 12 },
  first: { borderTopLeftRadius: Radius.lg, borderTopRightRadius: Radius.lg },
  last: { borderBottomLeftRadius: Radius.lg, borderBottomRightRadius: Radius.lg },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
