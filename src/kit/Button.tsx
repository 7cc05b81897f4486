/*
 * Draws the kit's two buttons: one with a label and optional icons, and a square one with just an
 * icon and an optional badge. Both take their colours from `useButtonColors`, which also looks at
 * whether a card surrounds them, and both leave the tap handling to `Tap`. The labelled button
 * adds a size and a loading state.
 */
import { use } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { UiTokens } from '@/lib/look/uiTokens';
import { Icon, type IconSpec } from './icons/KitIcon';
import { useKitRules, useUi } from './KitProvider';
import { OnSurfaceContext } from './surface';
import { Tap } from './Tap';
import { Text } from './Text';
import { CENTER_TEXT } from './Txt';
import { type ButtonColorSet, type ButtonVariant, buttonColors } from './tones';

export type ButtonSize = 'lg' | 'md' | 'sm';

/**
 * The default case covers "md" and also any unknown value that reaches this point at run time, so
 * the function returns a shape in every case.
 */
function buttonShape({ radius, size, k, buttonHeight }: UiTokens, buttonSize: ButtonSize, smallButtonRadius: number) {
  switch (buttonSize) {
    case 'lg':
      // A large button is at least as round as a normal one, and the card radius can raise this up
      // to 20. With a button radius of 18, a card radius of 24 gives max(18, 20) = 20, and one of
      // 16 gives max(18, 16) = 18.
      return { height: 56, corner: Math.max(radius.button, Math.min(20, radius.card)), padding: 18, text: k(16.5), icon: 18 };
    case 'sm':
      // The rule of the provider can only make the corners smaller: with a button radius of 18 and
      // a limit of 14, the result is 14.
      return { height: 36, corner: Math.min(radius.button, smallButtonRadius), padding: 14, text: size.small, icon: 15 };
    default:
      return { height: buttonHeight, corner: radius.button, padding: 18, text: size.body, icon: 18 };
  }
}

/** On a card, a button with the card's colour would look like plain text, so it gets another background there. */
function useButtonColors(variant: ButtonVariant): ButtonColorSet {
  const ui = useUi();
  // Only "surface" is replaced. The other variants keep their colours on a card.
  const hasCardColor = use(OnSurfaceContext) && variant === 'surface';
  return hasCardColor ? { bg: ui.color.subtle, fg: ui.color.text, extra: [ui.border] } : buttonColors(ui, variant);
}

type ButtonProps = {
  label?: string;
  onPress?: () => void;
  variant?: ButtonVariant;
  size?: ButtonSize;
  icon?: IconSpec;
  iconRight?: IconSpec;
  /** Set this while the button's action runs. The button keeps its colours and shows a spinner, but ignores taps. */
  loading?: boolean;
  disabled?: boolean;
  /** The button fills the width of its container. */
  block?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
};

/**
 * The props in `rest` are read by name and not spread onto `Tap`, so a new prop has no effect
 * until it is passed on below.
 */
export function Button({ variant = 'primary', size = 'md', label, icon, iconRight, loading, disabled, ...rest }: ButtonProps) {
  const ui = useUi();
  const { smallButtonRadius } = useKitRules();
  const shape = buttonShape(ui, size, smallButtonRadius);
  // Loading wins over disabled here, so a button that is also disabled while its action runs does
  // not flash grey. Taps are blocked separately, by `disabled || loading`.
  const looksDisabled = disabled && !loading;
  const colors = useButtonColors(variant);
  // The disabled look also empties `extra`, so the border or other additions of the variant
  // disappear with its colours.
  const { bg, fg, extra } = looksDisabled ? { bg: ui.color.track, fg: ui.color.faint, extra: [] } : colors;
  // The spinner takes the place of the left icon. The label gets its left margin only if one of
  // the two is there, so a button with just a label stays centred.
  const spinnerOrIcon = loading ? (
    <ActivityIndicator aria-hidden size="small" color={fg} />
  ) : (
    <Icon icon={icon} size={shape.icon} color={fg} />
  );
  // Later styles win, so `rest.style` can override the shape, the colours and the glow. The glow
  // is limited to a large primary button that does not look disabled.
  return (
    <Tap
      onPress={rest.onPress}
      disabled={disabled || loading}
      accessibilityLabel={rest.accessibilityLabel ?? label}
      style={[
        styles.button,
        { height: shape.height, borderRadius: shape.corner, paddingHorizontal: shape.padding, backgroundColor: bg },
        extra,
        !looksDisabled && variant === 'primary' && size === 'lg' && ui.glow,
        rest.block && styles.block,
        rest.style,
      ]}
    >
      {spinnerOrIcon}
      {!!label && (
        <Text
          numberOfLines={1}
          style={[
            styles.label,
            ui.face.bold,
            { fontSize: shape.text, color: fg },
            !!(loading || icon) && styles.after,
            rest.textStyle,
          ]}
        >
          {label}
        </Text>
      )}
      {!!iconRight && (
        <View style={styles.after}>
          <Icon icon={iconRight} size={18} color={fg} />
        </View>
      )}
    </Tap>
  );
}

export type IconButtonVariant = 'surface' | 'ink' | 'primary' | 'soft' | 'plain' | 'danger';

type IconButtonProps = {
  icon: IconSpec;
  /** The name for screen readers. It is not visible. */
  label: string;
  onPress?: () => void;
  variant?: IconButtonVariant;
  badge?: number | string | null;
  size?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  color?: string;
};

export function IconButton({
  icon,
  label,
  onPress,
  variant = 'surface',
  badge,
  size = 44,
  disabled,
  style,
  color,
}: IconButtonProps) {
  const ui = useUi();
  const plain = variant === 'plain';
  // "plain" is not a variant of the labelled button, so it borrows the colours of "ghost". Its
  // icon uses the normal text colour instead of the ghost one, unless the caller passes `color`.
  const { bg, fg, extra } = useButtonColors(plain ? 'ghost' : variant);
  // The corner is capped at half the size, which makes a small button a circle at most. `hitSlop`
  // asks for 4 more on each side, so the default button of 44 reacts on an area of 52. Zero and an
  // empty text are falsy and draw no badge.
  return (
    <Tap
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={label}
      hitSlop={4}
      style={[
        styles.button,
        { width: size, height: size, borderRadius: Math.min(ui.radius.icon, size / 2), backgroundColor: bg },
        extra,
        disabled && styles.dimmed,
        style,
      ]}
    >
      <Icon icon={icon} size={Math.round(size * 0.43)} color={color ?? (plain ? ui.color.text : fg)} />
      {!!badge && <Badge value={badge} />}
    </Tap>
  );
}

/**
 * Only numbers are shortened: 100 becomes "99+", while the text "100" is shown as it is.
 */
function Badge({ value }: { value: number | string }) {
  const { color, face, tabular } = useUi();
  return (
    <View style={[styles.badge, { backgroundColor: color.danger, borderColor: color.surface }]}>
      <Text allowFontScaling={false} style={[CENTER_TEXT, face.bold, tabular, styles.badgeText, { color: color.onDanger }]}>
        {typeof value === 'number' && value > 99 ? '99+' : value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  block: { alignSelf: 'stretch' },
  label: { flexShrink: 1 },
  after: { marginLeft: 8 },
  dimmed: { opacity: 0.5 },
  badge: {
    position: 'absolute',
    top: -5,
    right: -5,
    height: 18,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: { fontSize: 10, lineHeight: 13 },
});
