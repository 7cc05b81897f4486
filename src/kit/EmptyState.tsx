/*
 * Draws a centred column with a picture on top, then a title, a subtitle and an action, and leaves
 * out any of these last three when its prop is falsy. It keeps no state and takes its colours from
 * the kit context, so it has to be rendered inside `KitProvider`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconSpec } from './icons/KitIcon';
import { useUi } from './KitProvider';
import { Txt } from './Txt';

type Props = {
  /**
   * Has no effect while `art` is truthy. With neither prop set, the `inbox` icon is drawn.
   */
  icon?: IconSpec;
  /** Replaces the icon and its round background. */
  art?: ReactNode;
  /**
   * An empty string counts as absent. The `!!` keeps that string itself from being rendered
   * directly inside a `View`, where React Native does not accept text.
   */
  title?: string;
  subtitle?: string;
  action?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A centred message. The dashboard has its own `EmptyState` in `ui/crud/StateBlocks`, which adds a drawing. */
export function EmptyState({ icon = 'inbox', art, title, subtitle, action, style }: Props) {
  const { color } = useUi();
  return (
    <View style={[styles.column, style]}>
      {art || (
        <View style={[styles.well, { backgroundColor: color.primarySoft }]}>
          <Icon icon={icon} size={30} color={color.accent} />
        </View>
      )}
      {!!title && (
        <Txt v="heading" style={[styles.text, styles.gap]}>
          {title}
        </Txt>
      )}
      {!!subtitle && (
        <Txt v="small" style={[styles.text, styles.subtitle]}>
          {subtitle}
        </Txt>
      )}
      {!!action && <View style={styles.gap}>{action}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', paddingVertical: 40, paddingHorizontal: 24 },
  well: { width: 72, height: 72, borderRadius: 36, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
  subtitle: { marginTop: 4 },
  gap: { marginTop: 14 },
});
