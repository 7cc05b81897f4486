/*
 * Builds a button whose content is passed as children. `Button` works out the colours, the box and
 * the text style, then hands the label style and the spinner size down through `ButtonContext`, so
 * `ButtonText` and `ButtonSpinner` need no variant or size of their own. The colours come from
 * `buttonColors`, after the variant has been mapped to one of the kit.
 */
import { type ComponentProps, createContext, type ReactNode, use } from 'react';
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Text } from '@/kit/Text';
import { type ButtonVariant, buttonColors } from '@/kit/tones';
import type { UiTokens } from '@/lib/look/uiTokens';

type Variant = 'default' | 'solid' | 'outline' | 'secondary' | 'ghost' | 'link';
type Size = 'default' | 'sm' | 'md' | 'lg' | 'icon';

/**
 * `ghost` and `link` share their colours and differ only while pressed: `ghost` fades to 0.8,
 * while `link` keeps its opacity and underlines its label.
 */
const KIT_VARIANT: Record<Variant, ButtonVariant> = {
  default: 'primary',
  solid: 'primary',
  outline: 'surface',
  secondary: 'soft',
  ghost: 'ghost',
  link: 'ghost',
};

const PRESSED_OPACITY: Record<Variant, number> = { default: 0.9, solid: 0.9, outline: 0.9, secondary: 0.9, ghost: 0.8, link: 1 };

const SPINNER: Record<Size, number> = { default: 16, sm: 12, md: 16, lg: 20, icon: 16 };

/**
 * `default` and `md` reach the last line and take their height and radius from the theme. For `sm`
 * the radius has a ceiling: a theme radius of 20 becomes 14, but 10 stays 10.
 */
function boxOf({ buttonHeight, radius }: UiTokens, size: Size): ViewStyle {
  if (size === 'sm') return { minHeight: 36, borderRadius: Math.min(radius.button, 14), paddingHorizontal: 14 };
  if (size === 'lg') return { minHeight: 56, borderRadius: 20, paddingHorizontal: 20 };
  if (size === 'icon') return { minHeight: 44, minWidth: 44, borderRadius: radius.icon };
  return { minHeight: buttonHeight, borderRadius: radius.button, paddingHorizontal: 18 };
}

/**
 * The empty default lets a text or spinner render outside a `Button`, just without a style or size
 * from it.
 */
const ButtonContext = createContext<{ label?: TextStyle; spinner?: number }>({});

type Props = Omit<ComponentProps<typeof Pressable>, 'style' | 'children'> & {
  variant?: Variant;
  size?: Size;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A button with its content as children, such as a `ButtonText`. The button of the kit gets its label and icons as props. */
export function Button({ variant = 'default', size = 'default', isDisabled, disabled, style, children, ...rest }: Props) {
  const ui = useUi();
  const { bg, fg, extra } = buttonColors(ui, KIT_VARIANT[variant]);
  const off = !!(isDisabled || disabled);
  const small = size === 'sm';
  const label: TextStyle = {
    ...ui.face.bold,
    color: fg,
    fontSize: small ? ui.size.small : ui.size.body,
    lineHeight: small ? 17 : 20,
  };
  // `rest` comes before `disabled` and `style`, so a caller can replace the role but cannot undo
  // the disabled state. In the style list later entries win, so the opacity of a disabled button
  // beats the pressed one, and the caller's `style` beats the rest.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: off }}
      {...rest}
      disabled={off}
      style={({ pressed }) => [
        styles.button,
        pressed && { opacity: PRESSED_OPACITY[variant] },
        off && styles.off,
        boxOf(ui, size),
        { backgroundColor: bg },
        extra,
        style,
      ]}
    >
      {({ pressed }) => (
        <ButtonContext
          value={{ spinner: SPINNER[size], label: pressed && variant === 'link' ? { ...label, ...styles.underlined } : label }}
        >
          {children}
        </ButtonContext>
      )}
    </Pressable>
  );
}

export function ButtonText({ style, ...rest }: ComponentProps<typeof Text>) {
  return <Text style={[use(ButtonContext).label, style]} {...rest} />;
}

/**
 * The props come last, so a `size` given here replaces the one from the button.
 */
export function ButtonSpinner(props: ComponentProps<typeof ActivityIndicator>) {
  return <ActivityIndicator aria-hidden size={use(ButtonContext).spinner} {...props} />;
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  off: { opacity: 0.5 },
  underlined: { textDecorationLine: 'underline' },
});
