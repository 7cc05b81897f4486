import type { ReactNode } from 'react';
import { Card } from '@/kit/Card';
import { Txt } from '@/kit/Txt';
import type { UiTokens } from '@/lib/look/uiTokens';

/** In the dark, ink is hardly lighter than a card: a line in the shop's colour tells what is chosen. */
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
