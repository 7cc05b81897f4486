import type { ReactNode } from 'react';
import { recipeOf, rowOf } from '@/pos/styles/ops/recipes';
import { SvgComponent } from '@/pos/styles/ops/SvgComponent';
import { EdgeStrip } from '@/pos/styles/ornaments/EdgeStrip';
import { paperOf } from '@/pos/styles/themeSets';
import { useThemeLook } from '@/pos/theme/active';
import { Box, Center } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';
import { EMPTY_LOOKS } from './emptyLooks';

type Props = {
  message?: string;
  hint?: string;
  /** The name of an icon in `MaterialCommunityIcons`. */
  icon?: string;
  /** The picture in the classic theme. The default picture shows two clipboards. */
  children?: ReactNode;
};

/** Replaces an empty list with a picture and a message, in the design of the theme. */
export function OpsEmpty({ message, hint, icon = 'inbox-outline', children }: Props) {
  const { theme, primary } = useThemeLook();
  if (theme.id === 'classic')
    return (
      children || (
        <Center py={16}>
          <SvgComponent />
        </Center>
      )
    );
  const look = rowOf(EMPTY_LOOKS, theme, icon, primary);
  if (!look) return children;

  const isPaper = recipeOf(theme) === 'paper';
  // The look comes last, so it can override the font and colour set here.
  const bold = [{ flexShrink: 1, fontFamily: 'Lato-Bold', color: theme.colors.text }, look.message];
  // The stars keep their full width while a long message shrinks and wraps between them. They are
  // hidden from screen readers, being decoration only.
  const stars = isPaper && (
    <Text aria-hidden style={[bold, { flexShrink: 0, letterSpacing: 0 }]}>
      ***
    </Text>
  );
  const content = (
    <Box {...look.frame}>
      <Box aria-hidden>{look.picture}</Box>
      <Box {...look.texts}>
        {!!message && (
          <Box {...(isPaper && { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', space: 2 })}>
            {stars}
            <Text style={bold}>{message}</Text>
            {stars}
          </Box>
        )}
        {!!hint && <Text style={[{ fontFamily: 'Lato-Regular', color: theme.colors.textMuted }, look.hint]}>{hint}</Text>}
      </Box>
    </Box>
  );
  if (!isPaper) return content;
  // A theme without an `edge` gets no strips.
  const paperEdge = (side: 'top' | 'bottom') =>
    theme.edge && <EdgeStrip kind={theme.edge} side={side} color={paperOf(theme).fill} size={7} />;
  return (
    <Box my={4}>
      {paperEdge('top')}
      {content}
      {paperEdge('bottom')}
    </Box>
  );
}
