import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';

export function AmountLine({ amount, children }: { amount: number; children: ReactNode }) {
  const { color, tabular } = useUi();
  return (
    <View style={styles.line}>
      <View style={styles.words}>{children}</View>
      <Txt v="bodyBold" color={amount < 0 ? color.danger : undefined} style={tabular}>
        {formatIdr(amount)}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0 },
});
