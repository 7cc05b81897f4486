import type { ReactNode } from 'react';
import { Card } from '@/kit/Card';
import { Txt } from '@/kit/Txt';
import type { UiTokens } from '@/lib/look/uiTokens';

/** Gives a tile a border in dark themes, where tile and card have almost the same colour. */
export const tileOutline = ({ dark, color }: UiTokens, chosen: boolean) =>
  dark && { borderWidth: 1.5, borderColor: chosen ? color.accent : color.divider };

export const SectionHead = ({ title }: { title: string }) => (
  <Txt v="heading" accessibilityRole="header">
    {title}
  </Txt>
);

export const SheetCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <Card style={{ gap: 12 }}>
    {!!title && <SectionHead title={title} />}
    {children}
  </Card>
);
