import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { OptionRow } from '@/pos/kit/OptionRow';
import { Sheet } from '@/pos/kit/Sheet';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { redeemPassFacts, redeemReasonText } from '@/pos/passes/passRedeem';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { Failure } from '../Section';
import { sameId } from '../sameId';
import type { PassRedemption } from '../usePassRedemption';

/** Lists the customer's passes for one booking in the order. If a pass cannot pay for the booking, says why. */
export function PassPickSheet({ passes }: { passes: PassRedemption }) {
  const { color } = useUi();
  const { t, say, passWord, holderWord, formatDate } = usePassTexts();
  const { openLine: line, offers, error, closeSheet } = passes;
  const day = line?.booking_date && formatDate(line.booking_date.slice(0, 10));

  function payNormally() {
    if (line) passes.dropPassPick(line._key);
    closeSheet();
  }

  return (
    <Sheet
      visible={!!line}
      onClose={closeSheet}
      title={say('Use {pass}')}
      subtitle={verbatim([line?.products?.product_name, day].filter(Boolean).join(' · '))}
      maxWidth={520}
      footer={
        <View style={styles.buttons}>
          <Button size="lg" variant="surface" label="Pay normally" onPress={payNormally} style={styles.button} />
          <Button size="lg" label="Done" onPress={closeSheet} style={styles.button} />
        </View>
      }
    >
      {!line || !offers ? (
        error ? (
          <Failure message={error} onRetry={passes.retry} />
        ) : (
          <ShimmerRows thumb={0} />
        )
      ) : offers.length === 0 ? (
        <EmptyState
          icon="credit-card"
          title={say('No {pass} can pay this session.')}
          subtitle="The customer pays this line normally."
        />
      ) : (
        <View accessibilityRole="radiogroup">
          {offers.map((offer) => (
            <OptionRow
              key={offer.customer_pass_id}
              label={verbatim(offer.product_name) || '-'}
              checked={sameId(passes.picks[line._key], offer.customer_pass_id)}
              disabled={!offer.usable}
              onPress={() => passes.pick(line._key, offer)}
            >
              <Txt v="small">{redeemPassFacts(offer, t, formatDate) || ' '}</Txt>
              {!!offer.holder?.name && <Txt v="small">{`${holderWord}: ${offer.holder.name}`}</Txt>}
              {!offer.usable && (
                <Txt v="small" color={color.danger}>
                  {redeemReasonText(offer, t, passWord)}
                </Txt>
              )}
            </OptionRow>
          ))}
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 10 }, button: { flex: 1 } });
