import { type ReactNode, use, useRef } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { MarkedBoxContext } from '@/kit/marks';
import { PressBox } from '@/kit/PressBox';
import { OnSurfaceContext, useFieldLook } from '@/kit/surface';
import type { UiTokens } from '@/lib/look/uiTokens';

export type InsetTone = 'default' | 'primary' | 'success' | 'warning' | 'danger' | 'info';
type Corner = keyof UiTokens['radius'];

export function insetToneStyle({ color }: UiTokens, tone: InsetTone): ViewStyle | undefined {
  if (tone === 'default') return undefined;
  return { backgroundColor: tone === 'primary' ? color.primarySofter : color[`${tone}Soft`] };
}

type Props = {
  tone?: InsetTone;
  invalid?: boolean;
  radius?: Corner;
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A box within a card, or a small card on the page. */
export function Inset({ tone = 'default', invalid, radius = 'tile', style, children, ...press }: Props) {
  const { ui, box } = useFieldLook();
  const onSurface = use(OnSurfaceContext);
  const ref = useRef<View>(null);
  const plain = tone === 'default';
  const insetStyle = [
    { padding: 12, borderRadius: ui.radius[radius] },
    plain ? box : insetToneStyle(ui, tone),
    invalid && { borderWidth: 1.5, borderColor: ui.color.danger },
    style,
  ];
  return (
    <PressBox {...press} ref={ref} style={insetStyle}>
      <MarkedBoxContext value={invalid ? ref : null}>
        <OnSurfaceContext value={plain && !onSurface}>{children}</OnSurfaceContext>
      </MarkedBoxContext>
    </PressBox>
  );
}

/** Returns the style of an `Inset` for a box that the caller renders. */
export function useInsetLook({
  onCard = false,
  radius = 'tile',
}: {
  /** Set this if the calling component also renders the card around the box, because the hook cannot see that card. */
  onCard?: boolean;
  radius?: Corner;
} = {}): StyleProp<ViewStyle> {
  const ui = useUi();
  const { box } = useFieldLook();
  const onCardStyle = [{ backgroundColor: ui.color.subtle }, ui.dark && ui.border];
  return [{ borderRadius: ui.radius[radius], overflow: 'hidden' }, onCard ? onCardStyle : box];
}
