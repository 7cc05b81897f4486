/*
 * Builds style props for surfaces, pills, icon toggles and buttons, covering the normal, hover,
 * pressed and focus states. Surfaces, pills and toggles derive their state borders from one colour
 * through `withAlpha` and pass their neutral colours through `C`. For buttons, `buttonProps` reads
 * the active theme: outside the classic theme it hands the theme's button shape to
 * `themedButtonProps`, which picks a look by variant, and in the classic theme it assembles the
 * look itself. Both paths share `subtleLook` and `dangerLook` and merge the caller's overrides
 * last. The results are plain objects, so props built before a theme change keep the old values
 * until they are built again.
 */
import type { TextStyle } from 'react-native';
import { alpha, brightness, mix } from '@/lib/look/colour';
import { getActiveTheme } from '@/pos/theme/active';
import { onPrimary, P, PText } from '@/pos/theme/fills';
import { BW, C, isClassic, S, shadowStyle } from '@/pos/theme/mapping';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { buttonShape, kitRecipeOf } from '@/pos/theme/readers';
import type { StyleProps } from '@/pos/ui/styleProps';
import { BLACK, WHITE } from './themeSets';

type Variant = 'primary' | 'pay' | 'secondary' | 'subtle' | 'danger';

/**
 * `more` is spread last, so it can replace the colour or the font. Passing `false` is allowed
 * because spreading it adds nothing.
 */
const labelStyle = (color: string, more?: TextStyle | false): TextStyle => ({ color, fontFamily: 'Lato-Bold', ...more });

/** Accepts colours with three or six hexadecimal digits. For any other value, uses the default text colour. */
const withAlpha = (colour?: string | null, opacity = 1) =>
  alpha(colour && /^#([0-9a-f]{3}){1,2}$/i.test(colour) ? colour : '#172033', opacity);

/**
 * The template literals produce keys such as `hoverBg`, `pressedBorderColor` and `focusShadow`.
 * Colours are strings and shadows are numbers, hence the two records.
 */
type SurfaceInputs = Partial<
  Record<'bg' | 'borderColor' | `${'hover' | 'pressed' | 'focus'}${'Bg' | 'BorderColor'}`, string> &
    Record<`${'hover' | 'pressed' | 'focus'}Shadow`, number>
>;

/**
 * Each default applies when its input is undefined. The accent `colour` affects just the state
 * borders: 22% opacity on hover, 34% when pressed or focused. The fills come from `inputs` or from
 * neutral defaults.
 */
function surfaceProps(colour: string, inputs: SurfaceInputs = {}): StyleProps {
  const { bg = C('#FCFCFB'), hoverBg = C(WHITE), pressedBg = C('#F8FAFC'), focusBg = C(WHITE) } = inputs;
  const { borderColor = C('#DDE4EA', 'bd'), hoverBorderColor = withAlpha(colour, 0.22) } = inputs;
  const { pressedBorderColor = withAlpha(colour, 0.34), focusBorderColor = withAlpha(colour, 0.34) } = inputs;
  const { hoverShadow = 3, pressedShadow = 1, focusShadow = 4 } = inputs;
  return {
    bg,
    borderWidth: BW(1),
    borderColor,
    _hover: { bg: hoverBg, borderColor: hoverBorderColor, shadow: hoverShadow },
    _pressed: { bg: pressedBg, borderColor: pressedBorderColor, shadow: pressedShadow, opacity: 0.96 },
    _focusVisible: { bg: focusBg, borderColor: focusBorderColor, shadow: focusShadow },
  };
}

/**
 * There is no `activeBorder` key, because an active pill uses its fill as the border colour.
 */
type PillInputs = Partial<
  Record<
    `${'active' | 'inactive'}${'Bg' | 'Text'}` | `${'hover' | 'pressed'}${'Bg' | 'Border'}` | 'inactiveBorder' | 'focusBorder',
    string
  >
>;

function pillButtonProps(colour: string, active = false, inputs: PillInputs = {}): StyleProps {
  const { activeBg = P(colour, 'selected'), activeText = isClassic() ? WHITE : PText(colour, 'selected') } = inputs;
  const { inactiveBg = C('#FCFCFB'), inactiveText = colour, inactiveBorder = C('#D8DFE7', 'bd') } = inputs;
  // The default tints depend on `active`. An active pill stays almost solid (0.9 on hover, 0.82
  // when pressed), while an inactive one gets a faint wash (0.08, then 0.14). Using the low values
  // for an active pill would put its light text on a nearly clear fill.
  const { hoverBg = withAlpha(colour, active ? 0.9 : 0.08), hoverBorder = withAlpha(colour, active ? 0.95 : 0.26) } = inputs;
  const { pressedBg = withAlpha(colour, active ? 0.82 : 0.14), pressedBorder = withAlpha(colour, active ? 1 : 0.34) } = inputs;
  const { focusBorder = withAlpha(colour, 0.4) } = inputs;
  // The three interaction states share this text colour, so that the label stays legible on the
  // tints, which are also chosen by `active`. The font and the size come from the normal `_text`.
  const _text = { color: active ? activeText : colour };
  return {
    bg: active ? activeBg : inactiveBg,
    borderWidth: BW(1),
    borderColor: active ? activeBg : inactiveBorder,
    _text: labelStyle(active ? activeText : inactiveText, { fontSize: 12 }),
    _hover: { bg: hoverBg, borderColor: hoverBorder, _text },
    _pressed: { bg: pressedBg, borderColor: pressedBorder, _text },
    _focusVisible: { borderColor: focusBorder, _text },
  };
}

/**
 * When active, the fill and the border use the same selected colour, so the border does not stand
 * out. The border keeps its width in both cases, which prevents a change of size when the toggle
 * flips.
 */
const iconToggleProps = (colour: string, active = false): StyleProps => ({
  bg: active ? P(colour, 'selected') : C('#FCFCFB'),
  borderWidth: BW(1),
  borderColor: active ? P(colour, 'selected') : C('#D8DFE7', 'bd'),
  _hover: { bg: withAlpha(colour, active ? 0.92 : 0.08), borderColor: withAlpha(colour, 0.26), shadow: S(2) },
  _pressed: { bg: withAlpha(colour, active ? 0.82 : 0.14), borderColor: withAlpha(colour, 0.34), shadow: S(1) },
  _focusVisible: { borderColor: withAlpha(colour, 0.4), shadow: S(3) },
});

/** `lineColour` is the colour of the border in all states. Without `lineColour`, each state has its own border colour. */
function subtleLook(colour: string, lineColour?: string): StyleProps {
  // The shares stand for hover, pressed and focus, in that order. For example, outside the classic
  // theme and without `lineColour`, the hover border is the accent at 30% opacity; with
  // `lineColour`, all three entries become that colour.
  const [hover, pressed, focus] = (isClassic() ? [0.22, 0.3, 0.4] : [0.3, 0.4, 0.5]).map(
    (share) => lineColour ?? withAlpha(colour, share),
  );
  return {
    bg: C('#F6F8F9'),
    borderWidth: BW(1),
    borderColor: lineColour ?? C('#DDE4EA', 'bd'),
    _text: labelStyle(C('#172033', 'fg')),
    _hover: { bg: C(WHITE), borderColor: hover },
    _pressed: { bg: C('#EEF2F7'), borderColor: pressed },
    _focusVisible: { borderColor: focus },
  };
}

function dangerLook({ dark, shadow }: PosTheme, lineColour?: string): StyleProps {
  const hard = shadow.style === 'hard';
  const light = hard ? ['#FF6B6B', '#FF8585', '#FF5252'] : ['#FFF7F7', '#FFF1F1', '#FFE4E6'];
  // The order of the three values is normal, hover, pressed. A dark theme uses one red with rising
  // opacity, so the hover fill is `rgba(248,113,113,0.2)`. Dark is tested first, so the `hard`
  // palette applies to light themes.
  const [bg, hover, pressed] = dark ? [0.14, 0.2, 0.26].map((share) => `rgba(248,113,113,${share})`) : light;
  return {
    bg,
    borderWidth: BW(1),
    borderColor: lineColour ?? (dark ? 'rgba(248,113,113,0.4)' : '#F5B7B1'),
    _text: labelStyle(hard ? C(BLACK, 'fg') : dark ? '#F87171' : '#B91C1C'),
    _hover: { bg: hover, borderColor: lineColour ?? '#F19999' },
    _pressed: { bg: pressed, borderColor: lineColour ?? '#E87979' },
  };
}

function themedButtonProps(
  theme: PosTheme,
  shape: StyleProps,
  colour: string,
  variant: Variant,
  overrides?: StyleProps,
): StyleProps {
  const { border, button, colors, dark, pay, selection, shadow } = theme;
  const mono = kitRecipeOf(theme) === 'mono';
  // Stays undefined unless the theme asks for outlined buttons. The code below uses it both as the
  // test for an outlined look and as the source of the line's width and colour.
  const outline = button.outline ? button.border : undefined;
  // Hard shadows, the mono recipe and thick borders force a black line, even if the outline has
  // its own colour. If none of them applies and there is no outline, this is undefined and each
  // look falls back to its own border colours.
  const lineColour = shadow.style === 'hard' || mono || border.style === 'thick' ? BLACK : outline?.color;
  // This is falsy if the theme does not use capitals, and spreading it then adds nothing to the
  // label.
  const upper = button.uppercase && ({ textTransform: 'uppercase', letterSpacing: button.letterSpacing ?? 0 } as const);

  function look(): StyleProps {
    // Danger is tested before the outline, so a danger button keeps its red fill in outlined
    // themes and takes just the line colour from them.
    if (variant === 'danger') return dangerLook(theme, lineColour);
    // The pay button skips this branch and stays filled, which sets it apart from the outlined
    // buttons around it. When pressed, the text and surface colours swap places.
    if (outline && variant !== 'pay')
      return {
        bg: colors.surface,
        borderWidth: variant === 'subtle' ? BW(1) : outline.width,
        borderColor: outline.color,
        _text: labelStyle(colors.text, upper),
        _hover: { bg: colors.subtle },
        _pressed: { bg: colors.text, _text: { color: colors.surface } },
        _focusVisible: { borderColor: outline.color },
      };
    // An outlined theme has already returned for this variant, so `lineColour` is either black or
    // undefined here.
    if (variant === 'subtle') return subtleLook(colour, lineColour);
    const payRules = variant === 'pay' ? pay : undefined;
    // A pay button uses the theme's pay fill or else the accent, and it ignores `button.fill`. The
    // other variants that get here prefer `button.fill` to the accent.
    const fill = payRules?.fill ?? (variant === 'pay' ? colour : (button.fill ?? colour));
    // Very dark fills must get lighter, since mixing black into them would hardly show. In a light
    // theme, a fill of brightness 40 is mixed with white and one of 200 with black. If
    // `brightness` gives no value, the fill counts as light. In a dark theme, white is used for
    // any fill.
    const shade = (share: number) => mix(fill, dark || (brightness(fill) ?? 255) < 60 ? WHITE : BLACK, share);
    // An `outline` that reaches this point belongs to a pay button, so its label still follows the
    // capitals of the outlined buttons. `upper` comes after the mono settings and replaces their
    // letter spacing.
    return {
      bg: fill,
      ...(shadow.style === 'tinted' && { style: shadowStyle() }),
      _text: labelStyle(payRules?.fg ?? onPrimary(fill, theme), {
        ...(mono && { textTransform: 'uppercase', letterSpacing: 0.8 }),
        ...(outline && upper),
      }),
      _hover: { bg: shade(0.1) },
      _pressed: selection ? { bg: selection.fill, _text: { color: selection.fg } } : { bg: shade(0.2) },
      _focusVisible: { borderColor: lineColour ?? withAlpha(fill, 0.5) },
    };
  }
  // The merge is shallow and the order matters. An override of `_text` or `_hover` replaces that
  // whole object, including the colour set by the look.
  return { ...shape, ...look(), ...overrides };
}

function buttonProps(colour: string, variant: Variant = 'primary', overrides?: StyleProps): StyleProps {
  const theme = getActiveTheme();
  if (!isClassic()) {
    // `minHeight` is taken out because the style props expect `minH` as a pixel string: 44 becomes
    // `44px`. A missing or zero height adds no `minH`.
    const { minHeight, ...shape } = buttonShape(theme);
    return themedButtonProps(theme, minHeight ? { ...shape, minH: `${minHeight}px` } : shape, colour, variant, overrides);
  }
  // From here on the theme is classic. Primary, pay and secondary share the solid look at the end,
  // so the caller's `colour` is what distinguishes them.
  if (variant === 'subtle') return { ...subtleLook(colour), ...overrides };
  if (variant === 'danger') return { ...dangerLook(theme), ...overrides };
  return {
    bg: colour,
    _text: labelStyle(WHITE),
    _hover: { bg: withAlpha(colour, 0.92) },
    _pressed: { bg: withAlpha(colour, 0.82) },
    _focusVisible: { borderColor: withAlpha(colour, 0.4) },
    ...overrides,
  };
}

export const InteractionHelper = { withAlpha, surfaceProps, pillButtonProps, iconToggleProps, buttonProps, themedButtonProps };
