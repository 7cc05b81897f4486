import type { ReactNode } from 'react';
import { Card } from '@/kit/Card';
import { Txt } from '@/kit/Txt';
import type { UiTokens } from '@/lib/look/uiTokens';

/** In dark themes, the chosen tile has hardly another colour than the card, so a border in the shop's colour marks it. */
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
