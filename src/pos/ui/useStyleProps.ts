import { use } from 'react';
import { type StyleProp, useWindowDimensions, type ViewStyle } from 'react-native';
import { useThemeLook } from '@/pos/theme/active';
import { componentKitOverrides } from '@/pos/theme/kitOverrides';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { withBoxShadow } from './boxShadow';
import { PrintSafeContext } from './native';
import { type Look, type Overrides, readStyleProps } from './styleProps';

let cached: { theme: PosTheme; primary: string; overrides: Overrides } | undefined;

/** Returns the theme's styles for the elements of `pos/ui`, or null in the classic theme and in printed content. */
export function useOverrides(): Overrides {
  const { theme, primary } = useThemeLook();
  if (use(PrintSafeContext)) return null;
  if (cached?.theme !== theme || cached.primary !== primary)
    cached = { theme, primary, overrides: componentKitOverrides(theme, primary) };
  return cached.overrides;
}

/** Returns the style of an element. The caller's props override `defaultStyle`. The current states override both. */
export function useStyleProps<Props extends Look>(
  props: Props,
  defaultStyle?: StyleProp<ViewStyle>,
  states: (Look | false | undefined)[] = [],
) {
  const overrides = useOverrides();
  const { width } = useWindowDimensions();
  const { style, rest } = readStyleProps(props, overrides, width);
  const stateStyles = states.map((look) => look && readStyleProps(look, overrides, width).style);
  return { style: withBoxShadow([defaultStyle, style, stateStyles]), rest };
}
