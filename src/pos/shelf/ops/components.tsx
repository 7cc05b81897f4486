/*
 * Turns the active theme into finished elements for list and status parts. Each component reads
 * the look with `useThemeLook`, sends the caller's props through a props function of a
 * neighbouring module, and spreads or renders the result. Those functions may also return a text
 * colour, which is no box prop and so reaches the children separately, through `renderElement`,
 * `tint` or `_text`.
 */
import { tint } from '@/pos/styles/ops/childWalk';
import { type OpsProps, optionElement, renderElement } from '@/pos/styles/ops/components';
import { useThemeLook } from '@/pos/theme/active';
import { F } from '@/pos/theme/mapping';
import { Box, HStack } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';
import { badgeProps, iconBoxProps } from './badges';
import { headProps, rowProps } from './rows';
import { segmentProps } from './segments';

export function OpsSegment({ as, active = false, ...callerProps }: OpsProps<{ active?: boolean }>) {
  const { theme, primary } = useThemeLook();
  const [element, elementProps] = optionElement(callerProps, active);
  // When the theme gives a colour, it is merged last into `_text`: it beats the caller's colour
  // but keeps the caller's other text props.
  const { props, fg } = segmentProps(theme, active, elementProps, primary);
  // `renderElement` colours only elements, so set the colour of a plain text here.
  return renderElement(as ?? element, { props: fg ? { ...props, _text: { ...props._text, color: fg } } : props, fg });
}

export function StatusBadge({
  as: Element = Box,
  hue,
  soft,
  children,
  ...callerProps
}: OpsProps<{ hue?: string; soft?: string }>) {
  const { theme } = useThemeLook();
  // `||` replaces an empty `hue` as well as a missing one. A glyph wins over a dot, and with
  // neither only the tinted children are drawn.
  const { props, fg, upper, glyph, dot, dotRound } = badgeProps(theme, hue || '#667085', soft, callerProps);
  return (
    <Element {...props}>
      {glyph ? (
        <Text aria-hidden style={{ fontFamily: 'Lato-Bold', fontSize: F(9), color: fg ?? undefined, marginRight: 4 }}>
          {glyph}
        </Text>
      ) : (
        dot && <Box w="6px" h="6px" mr="5px" bg={dot} rounded={dotRound ? 999 : 0} />
      )}
      {tint(children, fg, upper)}
    </Element>
  );
}

export function OpsRow({ as: Element = HStack, isLast = false, ...callerProps }: OpsProps<{ isLast?: boolean }>) {
  return <Element {...rowProps(useThemeLook().theme, isLast, callerProps)} />;
}

export function OpsHead({ as = HStack, ...callerProps }: OpsProps) {
  const { theme, primary } = useThemeLook();
  return renderElement(as, headProps(theme, callerProps, primary));
}

export function IconBox({ as = Box, hue, ...callerProps }: OpsProps<{ hue?: string }>) {
  return renderElement(as, iconBoxProps(useThemeLook().theme, callerProps, hue));
}
