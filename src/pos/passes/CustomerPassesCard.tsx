/*
 * Shows a customer's passes in a card and starts their renewal. The sorted list comes from
 * `useCustomerPasses`, and the card picks which part of it to show. Pressing Renew in a block
 * stores that pass in the list's state, which opens the single sheet at the bottom of the card;
 * closing the sheet sets the state back to null.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { useUserStore } from '@/pos/data/session';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { PassSummary } from './PassSummary';
import { useCustomerPasses } from './passCalls';
import { type CustomerPass, canRenewAtCounter, isLivePass, passHolderText } from './passRules';
import { RenewPassSheet } from './RenewPassSheet';
import { usePassTexts } from './usePassTexts';

type Props = { customerId: number | string; onOpenOrder?: (salesId: number) => void };

const SHOWN_AT_FIRST = 3;

/**
 * The key remounts the list for another customer. Without it, `expanded` and `renewing` would
 * carry over, and the sheet could stay open with the previous customer's pass.
 */
export const CustomerPassesCard = (props: Props) => <CustomerPassList key={props.customerId} {...props} />;

function CustomerPassList({ customerId, onOpenOrder }: Props) {
  const { color } = useUi();
  const { say, passWord } = usePassTexts();
  const token = useUserStore(({ user }) => user.token);
  // A list that is present is shown whatever `loading` and `failed` say; the shimmer rows and the
  // error text need `list` to be missing.
  const { value: list, loading, failed, reload } = useCustomerPasses({ token, customerId });
  const [expanded, setExpanded] = useState(false);
  const [renewing, setRenewing] = useState<CustomerPass | null>(null);

  const passes = list ?? [];
  const livePasses = passes.filter(isLivePass);
  // Collapsed, this shows up to three live passes. If none is live it shows just the first pass,
  // which is the newest because the list arrives sorted. With 5 passes of which 2 are live, 2
  // appear and the button reads "Show all (5)".
  const shownPasses = expanded ? passes : livePasses.length > 0 ? livePasses.slice(0, SHOWN_AT_FIRST) : passes.slice(0, 1);
  return (
    <Card>
      <View style={styles.head}>
        <Txt v="heading" style={styles.grow}>
          {verbatim(passWord)}
        </Txt>
        {passes.length > 0 && (
          <StatusPill tone={livePasses.length > 0 ? 'success' : 'neutral'} label={say('{n} active', { n: livePasses.length })} />
        )}
      </View>
      {!list && loading ? (
        <ShimmerRows rows={1} thumb={0} boxed={false} />
      ) : !list && failed ? (
        <>
          <Txt v="small" color={color.danger}>
            {say('Could not load the {pass} list.')}
          </Txt>
          <Button variant="soft" size="sm" label="Try again" onPress={reload} style={styles.button} />
        </>
      ) : (
        passes.length === 0 && <Txt v="small">{say('No {pass} yet.')}</Txt>
      )}
      {shownPasses.map((pass, index) => (
        <View key={pass.id}>
          {index > 0 && <Divider />}
          <PassBlock pass={pass} onRenew={() => setRenewing(pass)} />
        </View>
      ))}
      {(expanded || shownPasses.length < passes.length) && (
        <Button
          variant="ghost"
          size="sm"
          label={expanded ? 'Show less' : say('Show all ({n})', { n: passes.length })}
          onPress={() => setExpanded(!expanded)}
          style={styles.more}
        />
      )}
      <RenewPassSheet pass={renewing} onClose={() => setRenewing(null)} onOpenOrder={onOpenOrder} />
    </Card>
  );
}

function PassBlock({ pass, onRenew }: { pass: CustomerPass; onRenew: () => void }) {
  const { holderWord } = usePassTexts();
  // The label is cleaned before display, so one made of spaces or markup alone becomes an empty
  // text and the holder row is left out.
  const holder = passHolderText(pass);
  return (
    <>
      <PassSummary pass={pass} name={pass.product?.product_name || `#${pass.id}`} />
      {!!holder && <Txt v="small">{`${holderWord}: ${holder}`}</Txt>}
      {canRenewAtCounter(pass) && (
        <Button variant="soft" size="sm" icon="refresh-cw" label="Renew" onPress={onRenew} style={styles.button} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
  grow: { flex: 1 },
  button: { alignSelf: 'flex-start', marginTop: 8 },
  more: { marginTop: 6 },
});
