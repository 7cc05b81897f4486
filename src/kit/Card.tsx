/*
 * Draws a surface with the card's colour, corners and shadow, and tells its children through
 * `OnSurfaceContext` that they stand on it, which lets a "surface" button choose another
 * background. Press props go to `PressBox`.
 */
import type { ComponentProps } from 'react';
import { useUi } from './KitProvider';
import { PressBox } from './PressBox';
import { OnSurfaceContext } from './surface';

type Props = ComponentProps<typeof PressBox> & { padded?: boolean };

export function Card({ children, padded = true, style, ...pressProps }: Props) {
  const { color, radius, lift, border } = useUi();
  const cardStyle = { backgroundColor: color.surface, borderRadius: radius.card, padding: padded ? 16 : 0 };
  return (
    <PressBox {...pressProps} style={[cardStyle, lift, border, style]}>
      <OnSurfaceContext value>{children}</OnSurfaceContext>
    </PressBox>
  );
}
