import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useKeyboardShown } from '@/platform/input/useKeyboardShown';
import { IconButton } from './Button';
import { Txt } from './Txt';

const MIN_HEIGHT_FOR_LONG_SUBTITLE = 600;

type Props = {
  title?: string;
  subtitle?: string;
  /** Shown before the close button. */
  headerRight?: ReactNode;
  closeLabel?: string;
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The header of a sheet. Draws nothing if there is neither a title nor `headerRight`. */
export function SheetHeader({ title, subtitle, headerRight, closeLabel = 'Close', onClose, style }: Props) {
  const { height, fontScale } = useWindowDimensions();
  // Shorten the subtitle. A long one in large type could hide the field that the user types into.
  const isSubtitleShort = useKeyboardShown() && height / fontScale < MIN_HEIGHT_FOR_LONG_SUBTITLE;
  if (!title && !headerRight) return null;
  return (
    <View style={[styles.header, style]}>
      <View style={styles.titles}>
        {!!title && (
          <Txt v="title" accessibilityRole="header" numberOfLines={2}>
            {title}
          </Txt>
        )}
        {!!subtitle && (
          <Txt v="small" numberOfLines={isSubtitleShort ? 1 : undefined} style={styles.subtitle}>
            {subtitle}
          </Txt>
        )}
      </View>
      {headerRight}
      {onClose && <IconButton icon="x" size={38} label={closeLabel} onPress={onClose} style={styles.close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 18, paddingTop: 4, paddingBottom: 8 },
  titles: { flex: 1 },
  subtitle: { marginTop: 2, marginBottom: 4 },
  close: { marginLeft: 8 },
});
