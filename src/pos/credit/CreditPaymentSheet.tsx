/*
 * Shows the form with which the till takes money from a customer who owes on account. The form
 * values, the sending and the resulting messages come from `useCreditPayment`; this component
 * passes each edit to `changeForm` and draws what comes back. The amount goes through
 * `useTypedNumber`, which sits between the text in the field and the number or null in the form.
 * Closing is left to the parent, which owns `visible`.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Chip } from '@/kit/Chip';
import { usePressAfterRender } from '@/kit/hooks/usePressAfterRender';
import { useTypedNumber } from '@/kit/hooks/useTypedNumber';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { commaMoney } from '@/lib/numbers/money';
import { Sheet } from '@/pos/kit/Sheet';
import { METHODS } from './creditRules';
import { useCreditMoney } from './useCreditMoney';
import { useCreditPayment } from './useCreditPayment';

/**
 * The other props follow the parameter of `useCreditPayment`, so a new one there becomes a prop
 * here. `isOpen` is left out because it is filled from `visible`.
 */
type Props = { visible: boolean; onClose: () => void } & Omit<Parameters<typeof useCreditPayment>[0], 'isOpen'>;

/** An empty field means "no amount", not 0. */
const parseAmount = (digits: string) => (digits === '' ? null : Number(digits));

export function CreditPaymentSheet({ visible, onClose, ...account }: Props) {
  const { color } = useUi();
  const { currency, money } = useCreditMoney();
  const { form, owed, changeForm, recordPayment, sending, error, success, mayBeRecorded } = useCreditPayment({
    ...account,
    isOpen: visible,
  });
  // A null amount becomes an empty field, and an emptied field becomes null again through
  // `parseAmount`; a bare `Number('')` would put 0 into the form. The format gets no currency,
  // since that stands to the left of the field.
  const amount = useTypedNumber(String(form.amount ?? ''), (typed) => changeForm({ amount: parseAmount(typed) }), {
    format: (value) => commaMoney(value, ''),
  });
  const press = usePressAfterRender(recordPayment);
  // An entry is drawn only while its text is truthy. Nothing here makes the entries exclude each
  // other, so an error and the warning can stand together.
  const notes = [
    { text: error, tone: color.danger },
    {
      text: mayBeRecorded && 'This payment may have been recorded already. Record it again unchanged: it is never counted twice.',
      tone: color.warning,
    },
    { text: success, tone: color.success },
  ];

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      maxWidth={460}
      title="Receive payment"
      footer={
        <View style={styles.row}>
          <Button variant="surface" label={success ? 'Close' : 'Cancel'} onPress={onClose} />
          <Button label="Record payment" onPress={press} loading={sending} style={styles.grow} />
        </View>
      }
    >
      <View style={styles.body}>
        <KeyValue label="Owes" value={money(owed)} strong />
        <View style={styles.row}>
          <Input
            value={amount.shown}
            onChangeText={amount.type}
            onBlur={amount.settle}
            error={amount.isWrong}
            keyboardType="numeric"
            maxLength={15}
            placeholder="Amount"
            accessibilityLabel="Amount"
            left={<Txt v="muted">{currency}</Txt>}
            boxStyle={styles.grow}
          />
          <Chip label="Full balance" onPress={() => changeForm({ amount: owed })} />
        </View>
        <Segmented options={METHODS} value={form.method} onChange={(method) => changeForm({ method })} />
        <Input
          value={form.reference}
          onChangeText={(reference) => changeForm({ reference })}
          placeholder="Reference (optional)"
          accessibilityLabel="Reference (optional)"
        />
        {notes.map(
          ({ text, tone }, index) =>
            !!text && (
              <Txt key={index} v="smallBold" color={tone} accessibilityRole="alert">
                {text}
              </Txt>
            ),
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
});
