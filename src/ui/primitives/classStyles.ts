/*
 * Turns layout and text props into a list of class names, and such a list into a React Native
 * style. The builders, such as `hstackStyle` and `textStyle`, only join strings; `classStyle` then
 * looks up each name and merges the results. The order of the names therefore matters, and the
 * caller's `className` comes last so that it can override the rest.
 */
import type { TextStyle } from 'react-native';
import { PRIMARY } from '@/core/theme/palettes';
import { alpha } from '@/lib/look/colour';

/**
 * A class that is neither here nor a size, such as "font-body", adds nothing to the style.
 */
const CLASS_STYLES: Record<string, TextStyle> = {
  'flex-row': { flexDirection: 'row' },
  'flex-row-reverse': { flexDirection: 'row-reverse' },
  'flex-col': { flexDirection: 'column' },
  'flex-col-reverse': { flexDirection: 'column-reverse' },
  italic: { fontStyle: 'italic' },
  underline: { textDecorationLine: 'underline' },
  'line-through': { textDecorationLine: 'line-through' },
  'align-sub': { verticalAlign: 'bottom' },
  'bg-accent': { backgroundColor: alpha(PRIMARY, 0.16) },
};

const SIZE_PROPERTIES: Record<string, keyof TextStyle> = { gap: 'gap', leading: 'lineHeight', text: 'fontSize' };
const FONT_SIZES: Record<string, number> = {
  xs: 12,
  sm: 14,
  base: 16,
  lg: 18,
  xl: 20,
  '2xl': 24,
  '3xl': 30,
  '4xl': 36,
  '5xl': 48,
  '6xl': 60,
};

/** "leading-5" is 5 × 4 pixels, "leading-[14px]" is 14 pixels. Unknown classes are ignored. */
function styleOf(name: string): TextStyle | undefined {
  // "text-[10px]" fills `pixels` with "10", and "gap-2" fills `step` with "2". If the name does
  // not match, all three parts are undefined.
  const [, kind, pixels, step] = /^(gap|leading|text)-(?:\[(\d+)px\]|(\w+))$/.exec(name) ?? [];
  // Named sizes come before numbers: "text-xs" is 12, while "gap-2" is 2 × 4 = 8. For
  // "text-center" the result is NaN, so the name is looked up in `CLASS_STYLES` instead.
  const size = Number(pixels) || FONT_SIZES[step] || Number(step) * 4;
  return Number.isNaN(size) ? CLASS_STYLES[name] : { [SIZE_PROPERTIES[kind]]: size };
}

/** Returns the style for a list of classes. If two classes set the same property, the later one wins. */
export const classStyle = (classes: string): TextStyle => Object.assign({}, ...classes.split(/\s+/).map(styleOf));

const joinClasses = (...classes: (string | false | undefined)[]) => classes.filter(Boolean).join(' ');

/**
 * Steps of 4 pixels, so `sm` becomes "gap-2", a gap of 8 pixels.
 */
const SPACES = { xs: 1, sm: 2, md: 3, lg: 4, xl: 5, '2xl': 6, '3xl': 7, '4xl': 8 };

const SIZES = {
  '2xs': 'text-[10px] leading-[14px]',
  xs: 'text-xs leading-4',
  sm: 'text-sm leading-5',
  md: 'text-base leading-6',
  lg: 'text-lg leading-7',
  xl: 'text-xl leading-7',
  '2xl': 'text-2xl leading-8',
  '3xl': 'text-3xl leading-10',
  '4xl': 'text-4xl leading-[44px]',
  '5xl': 'text-5xl leading-[56px]',
  '6xl': 'text-6xl leading-[64px]',
};

type Classes = { className?: string };
export type StackVariants = Classes & { space?: keyof typeof SPACES; reversed?: boolean };

export type TextVariants = Classes & {
  size?: keyof typeof SIZES;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  strikeThrough?: boolean;
  sub?: boolean;
  highlight?: boolean;
  /** Has no effect, because `classStyle` ignores the class "web:truncate". Use `numberOfLines`. */
  isTruncated?: boolean;
};

export const boxStyle = ({ className }: Classes): string => joinClasses(className);

/**
 * A reversed stack gets both directions, as in "flex-row gap-2 flex-row-reverse". This works
 * because the later class replaces the `flexDirection` of the first.
 */
const stackStyle =
  (direction: string) =>
  ({ space, reversed, className }: StackVariants): string =>
    joinClasses(direction, space && `gap-${SPACES[space]}`, reversed && `${direction}-reverse`, className);

export const hstackStyle = stackStyle('flex-row');
export const vstackStyle = stackStyle('flex-col');

/**
 * The class "text-xs" of `sub` must come after the size to replace its font size. With `md` and
 * `sub` the font size is 12, but the line height stays 24.
 */
export const textStyle = (text: TextVariants): string =>
  joinClasses(
    'font-body',
    text.size && SIZES[text.size],
    text.isTruncated && 'web:truncate',
    text.bold && 'font-body-semibold',
    text.underline && 'underline',
    text.strikeThrough && 'line-through',
    text.sub && 'align-sub text-xs',
    text.italic && 'italic',
    text.highlight && 'bg-accent',
    text.className,
  );
