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
  const sunk = active && pressed && { transform: [{ translateX: offset }, { translateY: offset }] };
  const place = { position: 'absolute', top: offset, left: offset, right: -offset, bottom: -offset } as const;
  return (
    <View style={[style, pointerEvents && { pointerEvents }, sunk]}>
      {active && !pressed && <View style={[place, { borderRadius: radius, backgroundColor: color, pointerEvents: 'none' }]} />}
      {children}
    </View>
  );
});
