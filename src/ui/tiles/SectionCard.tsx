import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Txt, type TxtVariant } from '@/kit/Txt';

type HeadProps = { title: string; subtitle?: string };

export const SectionHead = ({ v = 'heading', title, subtitle }: HeadProps & { v?: TxtVariant }) => (
  <View style={styles.head}>
    <Txt v={v} accessibilityRole="header">
      {title}
    </Txt>
    {!!subtitle && <Txt v="small">{subtitle}</Txt>}
  </View>
);

export const SectionCard = ({ children, ...head }: HeadProps & { children?: ReactNode }) => (
  <Card style={styles.card}>
    <SectionHead {...head} />
    {children}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 14 }, head: { gap: 2 } });
