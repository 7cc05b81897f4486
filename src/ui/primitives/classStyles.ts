import type { TextStyle } from 'react-native';
import { PRIMARY } from '@/core/theme/palettes';
import { alpha } from '@/lib/look/colour';

/** Every class that the primitives know. Any other changes nothing. */
const CLASSES: Record<string, TextStyle> = {
  'flex-row': { flexDirection: 'row' },
  'flex-row-reverse': { flexDirection: 'row-reverse' },
  'flex-col': { flexDirection: 'column' },
  'flex-col-reverse': { flexDirection: 'column-reverse' },
  'gap-1': { gap: 4 },
  'gap-2': { gap: 8 },
  'gap-3': { gap: 12 },
  'gap-4': { gap: 16 },
  'gap-5': { gap: 20 },
  'gap-6': { gap: 24 },
  'gap-7': { gap: 28 },
  'gap-8': { gap: 32 },
  'text-[10px]': { fontSize: 10 },
  'text-xs': { fontSize: 12 },
  'text-sm': { fontSize: 14 },
  'text-base': { fontSize: 16 },
  'text-lg': { fontSize: 18 },
  'text-xl': { fontSize: 20 },
  'text-2xl': { fontSize: 24 },
  'text-3xl': { fontSize: 30 },
  'text-4xl': { fontSize: 36 },
  'text-5xl': { fontSize: 48 },
  'text-6xl': { fontSize: 60 },
  'leading-[14px]': { lineHeight: 14 },
  'leading-4': { lineHeight: 16 },
  'leading-5': { lineHeight: 20 },
  'leading-6': { lineHeight: 24 },
  'leading-7': { lineHeight: 28 },
  'leading-8': { lineHeight: 32 },
  'leading-10': { lineHeight: 40 },
  'leading-[44px]': { lineHeight: 44 },
  'leading-[56px]': { lineHeight: 56 },
  'leading-[64px]': { lineHeight: 64 },
  italic: { fontStyle: 'italic' },
  underline: { textDecorationLine: 'underline' },
  'line-through': { textDecorationLine: 'line-through' },
  'align-sub': { verticalAlign: 'bottom' },
  'bg-accent': { backgroundColor: alpha(PRIMARY, 0.16) },
};

const known = new Map<string, TextStyle>();

/** The style of a class string. Of two classes that set the same thing, the later one holds. */
export function classStyle(classes: string): TextStyle {
  let style = known.get(classes);
  if (!style) {
    style = Object.assign({}, ...classes.split(/\s+/).map((name) => CLASSES[name])) as TextStyle;
    known.set(classes, style);
  }
  return style;
}

const join = (...classes: (string | false | undefined)[]) => classes.filter(Boolean).join(' ');

const SPACES = {
  xs: 'gap-1',
  sm: 'gap-2',
  md: 'gap-3',
  lg: 'gap-4',
  xl: 'gap-5',
  '2xl': 'gap-6',
  '3xl': 'gap-7',
  '4xl': 'gap-8',
};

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

export type StackVariants = { space?: keyof typeof SPACES; reversed?: boolean; className?: string };

export type TextVariants = {
  size?: keyof typeof SIZES;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  strikeThrough?: boolean;
  sub?: boolean;
  highlight?: boolean;
  /** For browsers only, where long words would push the page wider. */
  isTruncated?: boolean;
  className?: string;
};

export const hstackStyle = ({ space, reversed, className }: StackVariants): string =>
  join('flex-row', space && SPACES[space], reversed && 'flex-row-reverse', className);

export const vstackStyle = ({ space, reversed, className }: StackVariants): string =>
  join('flex-col', space && SPACES[space], reversed && 'flex-col-reverse', className);

export const textStyle = (variants: TextVariants): string =>
  join(
    'font-body',
    variants.size && SIZES[variants.size],
    variants.isTruncated && 'web:truncate',
    variants.bold && 'font-body-semibold',
    variants.underline && 'underline',
    variants.strikeThrough && 'line-through',
    variants.sub && 'align-sub text-xs',
    variants.italic && 'italic',
    variants.highlight && 'bg-accent',
    variants.className,
  );
