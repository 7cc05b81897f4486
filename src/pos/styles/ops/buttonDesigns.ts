import { alpha, bestOn, darkenTo, shiftHue } from '@/lib/look/colour';
import { NO_SHADOW, type Shadow } from '@/pos/theme/shadowRecord';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, FIELD_LINE, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE, washFill } from '../themeSets';
import { type MaybeTheme, rowOf, type Table } from './recipes';

export type ButtonKind = 'primary' | 'pay' | 'secondary' | 'accent' | 'danger' | 'dark' | 'ghost';

export type OpsButtonSpec = {
  r: number;
  /** The height `h` and the side padding `px`. If one is undefined, the caller's value stays. */
  h?: string;
  px?: string;
  /** If this is set and the caller sets no size, `h` is the minimum height of the button. */
  minTap?: boolean;
  bw: number;
  bd?: string;
  dashed?: boolean;
  bg: string;
  fg: string;
  gradient?: [string, string];
  shadow: Shadow;
  /** This field and the next two apply while the button is pressed. If all three are undefined, the button fades instead. */
  pressed?: Shadow;
  pressedBg?: string;
  pressedFg?: string;
  /** Letter spacing. */
  ls?: number;
  bold?: boolean;
  upper?: boolean;
  underline?: boolean;
};

type Kind = Partial<OpsButtonSpec> & Pick<OpsButtonSpec, 'bg' | 'fg'>;
type Row = Record<Exclude<ButtonKind, 'pay'>, Kind> & {
  base: Partial<OpsButtonSpec> & Pick<OpsButtonSpec, 'r' | 'bw'>;
  /** If this is missing, the kind "pay" looks like "primary". */
  pay?: Kind;
};

const RED = '#B91C1C';
const FLAT = { shadow: NO_SHADOW };
const paint = (bg: string, fg: string, bd?: string): Kind => ({ bg, fg, ...(bd && { bd }) });
const solid = (bg: string, fg: string) => paint(bg, fg, bg);
const ghost = (fg: string): Kind => ({ bg: CLEAR, fg, bw: 0, ...FLAT });
/** Returns a look whose text has the given colour, darkened until it is readable on the light fill `bg`. */
const legible = (bg: string, colour: string, bd?: string) => paint(bg, darkenTo(colour, 4.5, bg), bd);

const BUTTONS: Table<Row> = {
  compact: ({ c, on, surface, ink, text, textMuted }) => ({
    base: { r: 4, h: '36px', px: '12px', bw: 1 },
    primary: solid(c, on),
    accent: paint(surface, c, c),
    danger: paint(surface, RED, '#FCA5A5'),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(surface, text, FIELD_LINE),
  }),
  touch: ({ c, on, surface, ink, text, textMuted }) => ({
    base: { r: 999, h: '56px', px: '24px', bw: 0, shadow: SMALL_SHADOW },
    primary: { ...paint(c, on), shadow: SOFT_SHADOW },
    accent: { ...paint(tinted(c, 0.12), c), ...FLAT },
    danger: { ...paint('#FEE2E2', RED), ...FLAT },
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(surface, text),
  }),
  midnight: ({ c, on, subtle, ink, text, textMuted, border, borderStrong }) => ({
    base: { r: 10, bw: 1 },
    primary: solid(c, on),
    accent: paint(alpha(c, 0.14), onDark(c), alpha(c, 0.55)),
    danger: paint('#2A1618', '#FCA5A5', '#5B2328'),
    dark: paint(ink, text, borderStrong),
    ghost: ghost(textMuted),
    secondary: paint(subtle, text, border),
  }),
  mono: ({ c, on }) => ({
    base: { r: 0, bw: 1, ls: 0.5 },
    pay: solid(c, on),
    primary: solid(BLACK, WHITE),
    accent: solid(BLACK, WHITE),
    danger: paint(WHITE, RED, RED),
    dark: solid(BLACK, WHITE),
    ghost: ghost(BLACK),
    secondary: paint(WHITE, BLACK, BLACK),
  }),
  neo: ({ c, on }) => ({
    base: { r: 6, bw: 2, bd: BLACK, shadow: hardShadow(3), pressed: hardShadow(0) },
    primary: paint(c, on),
    accent: paint(c, on),
    danger: paint('#FFE4E6', RED),
    dark: { ...paint(BLACK, WHITE), shadow: hardShadow(3, c) },
    ghost: { ...ghost(BLACK), pressed: undefined },
    secondary: paint(WHITE, BLACK),
  }),
  ink: ({ c, on, selection, theme: { pay, selection: own } }) => ({
    base: { r: 8, h: '52px', px: '18px', bw: 2, bd: BLACK, bold: true, minTap: true, pressedBg: own?.fill, pressedFg: own?.fg },
    pay: pay && paint(pay.fill, pay.fg),
    primary: paint(c, on),
    accent: paint(selection.fill, selection.fg),
    danger: paint(WHITE, '#991B1B', '#991B1B'),
    dark: paint(BLACK, WHITE),
    ghost: { ...ghost(BLACK), underline: true },
    secondary: paint(WHITE, BLACK),
  }),
  block: ({ c, on, ink, track, text, textMuted }) => ({
    base: { r: 12, h: '48px', px: '20px', bw: 0 },
    pay: { ...paint(c, on), h: '56px' },
    primary: paint(c, on),
    accent: paint(ink, WHITE),
    danger: paint('#DC2626', WHITE),
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(track, text),
  }),
  glass: ({ theme, c, on, glass, ink, text, textMuted }) => {
    const gradient: Kind['gradient'] = theme.gradient && [c, shiftHue(c, theme.gradient.shift)];
    return {
      base: { r: 14, h: '46px', px: '18px', bw: 1, bd: GLASS_EDGE },
      pay: { ...solid(c, gradient ? bestOn(gradient) : on), gradient, shadow: glowOf(theme, c, 0.6) },
      primary: { ...solid(c, on), shadow: glowOf(theme, c, 0.5) },
      accent: legible(tinted(c, 0.12), c),
      danger: paint('rgba(254,226,226,0.85)', RED),
      dark: solid(ink, WHITE),
      ghost: ghost(textMuted),
      secondary: paint(glass.strong, text),
    };
  },
  paper: ({ c, paper: { fill, rule }, theme: { pay } }) => ({
    base: { r: 0, bw: 1.5, bd: rule, ls: 1, upper: true, bold: true },
    pay: solid(pay?.fill ?? rule, pay?.fg ?? fill),
    primary: paint(fill, rule),
    accent: legible(fill, c, c),
    danger: paint(fill, RED, RED),
    dark: solid(pay?.fill ?? rule, pay?.fg ?? fill),
    ghost: { ...ghost(rule), underline: true },
    secondary: { ...paint(fill, rule), bw: 1, dashed: true },
  }),
  bubble: ({ theme, c, on, ink, text, textMuted }) => ({
    base: { r: 999, h: '48px', px: '22px', bw: 2, bd: softLineOf(c) },
    primary: { ...paint(c, on, 'rgba(255,255,255,0.7)'), shadow: glowOf(theme, c, 0.5) },
    accent: legible(pastelFill(theme, c), c),
    danger: paint('#FFE4EC', '#BE185D', '#FBB6CE'),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text),
  }),
  calm: ({ theme, c, on, ink, text, textMuted }) => ({
    base: { r: 999, h: '48px', px: '22px', bw: 0, shadow: liftOf(theme, 0.5) },
    primary: { ...paint(c, on), shadow: liftOf(theme) },
    accent: { ...legible(washFill(theme, c), c), ...FLAT },
    danger: { ...paint('#FEF1F1', '#DC2626'), ...FLAT },
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text),
  }),
  table: ({ c, on, ink, text }) => ({
    base: { r: 6, h: '38px', px: '14px', bw: 1 },
    primary: solid(c, on),
    accent: legible(tinted(c, 0.08), c, c),
    danger: paint(WHITE, RED, '#FCA5A5'),
    dark: solid(ink, WHITE),
    ghost: ghost(darkenTo(c, 4.5)),
    secondary: paint(WHITE, text, FIELD_LINE),
  }),
  desk: ({ theme, c, on, ink, text, textMuted, border }) => ({
    base: { r: 8, h: '34px', px: '12px', bw: 1, shadow: liftOf(theme, 0.5) },
    primary: solid(c, on),
    accent: legible(WHITE, c, border),
    danger: paint(WHITE, '#DC2626', border),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text, border),
  }),
};

export function buttonSpec(theme: MaybeTheme, kind: ButtonKind = 'secondary', colour?: string): OpsButtonSpec | undefined {
  const row = rowOf(BUTTONS, theme, undefined, colour);
  return row && { ...FLAT, ...row.base, ...(row[kind] ?? (kind === 'pay' ? row.primary : row.secondary)) };
}
