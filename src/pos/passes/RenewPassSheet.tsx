/*
 * Asks the cashier to confirm a renewal, has the back end make the invoice, and then opens that
 * order or reports its number. `chosen` decides whether the sheet is visible, while the `pass`
 * state supplies the text inside it. A ref records which pass is open now, so a late response can
 * tell whether its sheet is still there. `runOnce` wraps the request, and its `busy` flag drives
 * the button's loading state.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import { ordersChanged } from '@/pos/data/placedOrders';
import { isResultUnknown } from '@/pos/data/refusal';
import { asPromise } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { noteOwnSale } from '@/pos/host/ownSales';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { createPassRenewal, type PassRenewal } from './passCalls';
import type { CustomerPass } from './passRules';
import { renewalErrorMessage } from './passTexts';
import { usePassTexts } from './usePassTexts';

type Props = { pass: CustomerPass | null; onClose: () => void; onOpenOrder?: (salesId: number) => void };

/**
 * The id can come in either field; `sales_id` wins, and a null or 0 there falls through to
 * `sale.id`.
 */
const salesIdOf = (renewal?: PassRenewal | null) => renewal?.sales_id || renewal?.sale?.id;

/** Creates the invoice for the next period of a pass. The invoice is an ordinary unpaid order. */
export function RenewPassSheet({ pass: chosen, onClose, onOpenOrder }: Props) {
  const { t, say, passWord, formatDate } = usePassTexts();
  const token = useUserStore(({ user }) => user.token);
  const { busy: sending, run: runOnce } = useOneAtATime();
  // While the sheet closes, it still shows the last pass.
  const [pass, setPass] = useState(chosen);
  // Setting state during render makes React render again at once with the new pass. The comparison
  // stops this from looping, and a null `chosen` leaves the last pass in place.
  if (chosen && chosen !== pass) setPass(chosen);
  // `makeInvoice` keeps the `chosen` of the render in which it was pressed, so after its await it
  // needs this ref to learn what is open now.
  const openPassId = useRef<CustomerPass['id']>(undefined);
  useEffect(() => {
    openPassId.current = chosen?.id;
    return () => {
      // Runs when the pass changes or the component unmounts, so a response that arrives later no
      // longer matches.
      openPassId.current = undefined;
    };
  }, [chosen?.id]);

  async function makeInvoice() {
    if (!chosen) return;
    const renewal = asPromise<PassRenewal>((done) => createPassRenewal(done, { token }, chosen.id));
    // Hands over the promise before the response arrives, so the sale is announced while the
    // request is still running.
    noteOwnSale(renewal.then(({ data }) => salesIdOf(data)));
    const { data, response, error } = await renewal;
    // Runs before the outcome is checked, because an invoice may exist even if no answer came.
    ordersChanged();
    if (response?.status === false || !data) {
      const message = isResultUnknown(error)
        ? t('No answer came, so the invoice may have been made. Look in Orders before trying again.')
        : renewalErrorMessage(error ?? response, t, passWord) || PosAlerts.apiErrorMessage(response, error);
      return PosAlerts.error(message, say('Could not renew the {pass}'));
    }
    // Do not open the invoice if the cashier has closed this sheet before the response arrived.
    const isStillOpen = openPassId.current === chosen.id;
    // If the cashier has moved from pass 7 to pass 9, the response for 7 must not close the sheet
    // of 9; the cashier then gets only the notice below.
    if (isStillOpen) onClose();
    const salesId = salesIdOf(data);
    if (isStillOpen && salesId && onOpenOrder) return onOpenOrder(salesId);
    // Without a sales number, a sales id of 812 is shown as "#812"; the renewal's own id is the
    // last resort.
    const no = data.sales_no || `#${salesId || data.id}`;
    PosAlerts.info(say('Renewal invoice {no} is ready. Take the payment from Orders.', { no }));
  }

  // Reads the kept `pass` rather than `chosen`, so the date does not vanish during closing.
  const lastDay = pass?.valid_through?.slice(0, 10);
  return (
    <Sheet
      visible={!!chosen}
      onClose={onClose}
      maxWidth={460}
      title={say('Renew {pass}')}
      footer={
        <View style={styles.footer}>
          <Button variant="surface" label="Cancel" onPress={onClose} />
          <Button
            icon="file-plus"
            label="Make invoice"
            onPress={() => runOnce(makeInvoice)}
            loading={sending}
            style={styles.grow}
          />
        </View>
      }
    >
      <Card>
        <KeyValue
          label={verbatim(pass?.product?.product_name) || '-'}
          value={lastDay ? say('Valid through {date}', { date: formatDate(lastDay) }) : ''}
        />
        <Txt v="small" style={styles.note}>
          A renewal invoice is made as a normal order. Take the payment with Mark paid; the new period starts when this one ends.
        </Txt>
      </Card>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', gap: 10 },
  grow: { flex: 1 },
  note: { marginTop: 8 },
});
