/*
 * Draws a flat copy of the content's box behind the content, moved right and down by one offset.
 * While pressed, the content moves by that same offset and the shadow is not drawn. An inactive
 * box has neither the shadow nor the move.
 */
import { memo } from 'react';
import { View, type ViewProps } from 'react-native';

type Props = Pick<ViewProps, 'style' | 'pointerEvents' | 'children'> & {
  active?: boolean;
  /** Moves the content onto its shadow. */
  pressed?: boolean;
  radius?: number;
  offset?: number;
  color?: string;
};

/** Adds a solid shadow to the right of and below its content. */
export const HardShadow = memo(function HardShadow(props: Props) {
  const { active = true, pressed = false, radius = 0, offset = 3, color = '#000000', style, pointerEvents, children } = props;
  const pressedOffset = active && pressed && { transform: [{ translateX: offset }, { translateY: offset }] };
  // An offset of 3 gives edges of 3, 3, -3 and -3, so the shadow keeps the size of the box and
  // sticks out 3 at the right and bottom.
  const position = { position: 'absolute', top: offset, left: offset, right: -offset, bottom: -offset } as const;
  return (
    <View style={[style, pointerEvents && { pointerEvents }, pressedOffset]}>
      {active && !pressed && <View style={[position, { borderRadius: radius, backgroundColor: color, pointerEvents: 'none' }]} />}
      {children}
    </View>
  );
});
