/*
 * Lays out the cards that present an order: a titled card, label and value rows to go inside it,
 * and a shaded box that groups content. The pieces keep no state of their own, and their theme
 * colors come from useUi.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { PosOrder } from '@/pos/data/orderRecord';

/** The building blocks for the cards on the pages of orders. */

export type OrderProps = { order: PosOrder };

export function DetailCard({ title, right, children }: { title: string; right?: ReactNode; children: ReactNode }) {
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Txt v="heading" accessibilityRole="header" style={styles.title}>
          {title}
        </Txt>
        {!!right && <View>{right}</View>}
      </View>
      {children}
    </Card>
  );
}

type InfoRowProps = { label: string; value: string | number | ReactNode; strong?: boolean; valueColor?: string };

/**
 * A value of type object, such as an element, is placed in a plain View; a string or number
 * becomes selectable text. Therefore strong and valueColor have an effect on strings and numbers
 * only.
 */
export function InfoRow({ label, value, strong, valueColor }: InfoRowProps) {
  const { color } = useUi();
  return (
    <View style={styles.row}>
      <Txt v="small" style={styles.label}>
        {label}
      </Txt>
      {typeof value === 'object' ? (
        <View>{value}</View>
      ) : (
        <Txt v={strong ? 'smallBold' : 'small'} color={valueColor ?? color.text} selectable style={styles.value}>
          {value}
        </Txt>
      )}
    </View>
  );
}

/**
 * Color and radius are set inline because they come from a hook, which the static styles below
 * cannot use.
 */
export function ShadedBox({ children, row }: { children: ReactNode; row?: boolean }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.shaded, row && styles.beside, { backgroundColor: color.subtle, borderRadius: radius.inner }]}>
      {children}
    </View>
  );
}

/**
 * The title's flex pushes the right element to the card's edge, and the label's 60% limit keeps
 * room for the value.
 */
const styles = StyleSheet.create({
  card: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 2 },
  title: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 12 },
  label: { minWidth: 90, maxWidth: '60%' },
  value: { flex: 1, minWidth: 0, textAlign: 'right' },
  shaded: { padding: 12, gap: 8 },
  beside: { flexDirection: 'row', alignItems: 'center' },
});
