import { tint } from '@/pos/styles/ops/childWalk';
import { choice, drawn, type OpsProps } from '@/pos/styles/ops/components';
import { useLook } from '@/pos/theme/active';
import { F } from '@/pos/theme/mapping';
import { Box, HStack } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';
import { badgeProps, iconBoxProps } from './badges';
import { headProps, rowProps } from './rows';
import { segmentProps } from './segments';

export function OpsSegment({ as, active = false, ...given }: OpsProps<{ active?: boolean }>) {
  const { theme, primary } = useLook();
  const [element, ownStyle] = choice(given, active);
  const { props, fg } = segmentProps(theme, active, ownStyle, primary);
  // `drawn` changes only elements, so a plain text needs its colour here.
  return drawn(as ?? element, { props: fg ? { ...props, _text: { ...props._text, color: fg } } : props, fg });
}

export function StatusBadge({ as: Element = Box, hue, soft, children, ...given }: OpsProps<{ hue?: string; soft?: string }>) {
  const { theme } = useLook();
  const { props, fg, upper, glyph, dot, dotRound } = badgeProps(theme, hue || '#667085', soft, given);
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

export function OpsRow({ as: Element = HStack, isLast = false, ...given }: OpsProps<{ isLast?: boolean }>) {
  return <Element {...rowProps(useLook().theme, isLast, given)} />;
}

export function OpsHead({ as = HStack, ...given }: OpsProps) {
  const { theme, primary } = useLook();
  return drawn(as, headProps(theme, given, primary));
}

export function IconBox({ as = Box, hue, ...given }: OpsProps<{ hue?: string }>) {
  return drawn(as, iconBoxProps(useLook().theme, given, hue));
}
