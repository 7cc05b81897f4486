import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { useMoney } from '@/pos/data/shopFacts';

export function TotalBar({ total, leading, children }: { total: number; leading?: ReactNode; children: ReactNode }) {
  const money = useMoney();
  return (
    <View style={styles.bar}>
      {leading}
      <View style={styles.total}>
        <Txt v="tiny">Total</Txt>
        <Txt v="heading">{money(total)}</Txt>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 10 },
  total: { flexGrow: 1 },
});
