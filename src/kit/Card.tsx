import type { ComponentProps } from 'react';
import { useUi } from './KitProvider';
import { PressBox } from './PressBox';
import { OnSurfaceContext } from './surface';

type Props = ComponentProps<typeof PressBox> & { padded?: boolean };

export function Card({ children, padded = true, style, ...press }: Props) {
  const { color, radius, lift, border } = useUi();
  const look = { backgroundColor: color.surface, borderRadius: radius.card, padding: padded ? 16 : 0 };
  return (
    <PressBox {...press} style={[look, lift, border, style]}>
      <OnSurfaceContext value>{children}</OnSurfaceContext>
    </PressBox>
  );
}
