import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconButton } from './Button';
import { Txt } from './Txt';

type Props = {
  title?: string;
  subtitle?: string;
  /** Stands before the close button. */
  headerRight?: ReactNode;
  closeLabel?: string;
  /** Without it there is no close button. */
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The head of a sheet. A subtitle or a close button alone makes none. */
export function SheetHeader({ title, subtitle, headerRight, closeLabel = 'Close', onClose, style }: Props) {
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
          <Txt v="small" style={styles.subtitle}>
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
