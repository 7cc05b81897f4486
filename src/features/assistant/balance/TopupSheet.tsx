import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Divider, KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { useKeepPrevious } from '@/ui/crud/paging';
import { Sheet } from '@/ui/sheet/Sheet';
import { formatSaldo } from '../wallet';
import type { AiTopupOption } from './api';

type Props = { option?: AiTopupOption; disabled: boolean; onPay: () => void; onClose: () => void };

export function TopupSheet({ option, disabled, onPay, onClose }: Props) {
  // Keep the amounts visible while the sheet closes.
  const { amount, bonus = 0, credit_amount } = useKeepPrevious(option) ?? {};
  return (
    <Sheet
      visible={!!option}
      onClose={onClose}
      title="Confirm top up"
      subtitle="Review the details before you continue."
      footer={
        <View style={styles.buttons}>
          <Button variant="surface" label="Cancel" onPress={onClose} style={styles.half} />
          <Button label="Pay now" disabled={disabled} onPress={onPay} style={styles.half} />
        </View>
      }
    >
      <Card style={styles.card}>
        <KeyValue label="Top up" value={formatSaldo(amount)} />
        {bonus > 0 && <KeyValue label="Bonus" value={`+${formatSaldo(bonus)}`} />}
        <KeyValue label="Saldo you get" value={formatSaldo(credit_amount)} />
        <Divider dashed />
        <KeyValue strong label="Total to pay" value={formatSaldo(amount)} />
      </Card>
      <Txt v="small">
        You’ll be taken to our secure Midtrans payment page. Saldo is added automatically once payment is confirmed.
      </Txt>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, marginBottom: 12 },
  buttons: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
});
