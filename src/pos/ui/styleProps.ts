import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { componentKitOverrides, Palette } from '@/pos/theme/kitOverrides';
import { namedGrey } from '@/pos/theme/kitPalette';
import { radiusPx } from '@/pos/theme/mapping';
import { atWidth, PADDINGS, type PerWidth, SIZES, spacePx } from './space';

/* These tables map props to the style properties that they set. */

const LENGTHS = { ...SIZES, space: 'gap', top: 'top', bottom: 'bottom', left: 'left', right: 'right' } as const;

const RADII = {
  rounded: 'borderRadius',
  borderRadius: 'borderRadius',
  roundedTop: 'borderTopLeftRadius borderTopRightRadius',
  roundedBottom: 'borderBottomLeftRadius borderBottomRightRadius',
  roundedLeft: 'borderTopLeftRadius borderBottomLeftRadius',
  roundedRight: 'borderTopRightRadius borderBottomRightRadius',
} as const;

const COLOURS = {
  bg: 'backgroundColor',
  bgColor: 'backgroundColor',
  color: 'color',
  borderColor: 'borderColor',
  borderTopColor: 'borderTopColor',
  borderBottomColor: 'borderBottomColor',
  borderLeftColor: 'borderLeftColor',
  borderRightColor: 'borderRightColor',
} as const;

const WIDTHS = ['borderWidth', 'borderTopWidth', 'borderBottomWidth', 'borderLeftWidth', 'borderRightWidth'] as const;

/** Props with the same meaning as in a style. */
const SAME_IN_STYLE = [
  ...WIDTHS,
  'borderStyle',
  'flex',
  'flexGrow',
  'flexShrink',
  'flexBasis',
  'flexDirection',
  'flexWrap',
  'alignItems',
  'alignSelf',
  'justifyContent',
  'position',
  'overflow',
  'opacity',
  'zIndex',
] as const;

const namesOf = <Table extends object>(table: Table) => Object.keys(table) as (keyof Table)[];

export const PADDING_PROPS = namesOf(PADDINGS);
export const RADIUS_PROPS = namesOf(RADII);
export const BORDER_PROPS = [...WIDTHS, ...namesOf(COLOURS).filter((name) => name.startsWith('border'))];
export const STATE_PROPS = ['_hover', '_pressed', '_focusVisible', '_focus'] as const;

/** The style of an element in one state. As a length, 4 means 16 points and "10px" means 10. As a radius, 4 means 4 points. */
export type Look = { [Name in keyof typeof LENGTHS | keyof typeof RADII]?: PerWidth<number | string> } & {
  -readonly [Name in keyof typeof COLOURS]?: string;
} & { [Name in (typeof SAME_IN_STYLE)[number]]?: PerWidth<ViewStyle[Name]> } & {
  /** A level from 0 to 9. */
  shadow?: number | 'none';
  /** The style of the text in a button or field. */
  _text?: TextStyle;
  /** Overrides the other props. */
  style?: StyleProp<ViewStyle>;
};

export type StyleProps = Look & { [State in (typeof STATE_PROPS)[number]]?: Look };

export type Overrides = ReturnType<typeof componentKitOverrides>;

/** Returns the shadow of a level in the classic theme and in printed content, which have no `overrides`. */
const defaultShadow = (level: number): ViewStyle => ({
  shadowColor: '#000000',
  shadowOffset: { width: 0, height: Math.max(1, level) },
  shadowOpacity: 0.12 + 0.01 * level,
  shadowRadius: 2 + 2 * level,
});

function colourOf(value: string, overrides: Overrides): string {
  const [name, shade] = value.split('.');
  return overrides?.palettes[name]?.[Number(shade) as keyof Palette] ?? namedGrey(value) ?? value;
}

function styleOf(name: string, value: unknown, overrides: Overrides): object | undefined {
  if (name in LENGTHS) return { [LENGTHS[name as 'p']]: value === 'full' ? '100%' : (spacePx(value) ?? value) };
  if (name in COLOURS) return { [COLOURS[name as 'bg']]: colourOf(String(value), overrides) };
  if (name in RADII) {
    const radius = overrides?.radii[String(value)] ?? radiusPx(value);
    return Object.fromEntries(RADII[name as 'rounded'].split(' ').map((key) => [key, radius]));
  }
  if (name !== 'shadow') return { [name]: value };
  return overrides?.shadows[String(value)] ?? (value === 'none' ? { shadowOpacity: 0 } : defaultShadow(Number(value)));
}

const STYLE_PROPS = new Set<string>([...namesOf(LENGTHS), ...RADIUS_PROPS, ...namesOf(COLOURS), ...SAME_IN_STYLE, 'shadow']);
const SPECIAL_PROPS = new Set<string>(['style', '_text', ...STATE_PROPS]);

/** Separates the props into the style that they set for this window width, and the props that are no styles. */
export function readStyleProps<Props extends Look>(props: Props, overrides: Overrides, width: number) {
  const propStyle: TextStyle = {};
  const rest: Record<string, unknown> = {};
  for (const [name, propValue] of Object.entries(props)) {
    if (STYLE_PROPS.has(name)) {
      const value = atWidth(propValue, width);
      if (value !== undefined && value !== null) Object.assign(propStyle, styleOf(name, value, overrides));
    } else if (!SPECIAL_PROPS.has(name)) rest[name] = propValue;
  }
  return { style: [propStyle, props.style] as StyleProp<ViewStyle>, rest: rest as Omit<Props, keyof StyleProps> };
}
