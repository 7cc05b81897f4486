import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Chip } from '@/kit/Chip';
import { Field, Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { addDays } from '@/lib/time/dates';
import { monthOf } from '@/lib/time/monthGrid';
import { useMoney } from '@/pos/data/shopFacts';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { MonthGrid } from '@/pos/kit/MonthGrid';
import { OptionRow } from '@/pos/kit/OptionRow';
import { verbatim } from '@/pos/language/current';
import { HOLDER_LABEL_MAX, isChooseStart, passOf, startDateBounds } from '@/pos/passes/passRules';
import { describePlan } from '@/pos/passes/passTexts';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { SheetCard } from './SheetCard';
import type { PassChoice } from './sheetChecks';

type Props = PassChoice & {
  product: PosCatalogProduct;
  onStartDate: (day: string) => void;
  onHolder: (text: string) => void;
  onHolderFocus: () => void;
  onToggleJoiningFee: () => void;
};

export function PassLineOptions(props: Props) {
  const { color, radius } = useUi();
  const { t, passWord, holderWord } = usePassTexts();
  const money = useMoney();
  const terms = passOf(props.product);
  if (!terms) return null;
  const facts = describePlan(props.product, t);
  const fee = terms.joining_fee;
  return (
    <SheetCard>
      <View style={styles.head}>
        <StatusPill tone="primary" label={verbatim(passWord)} />
        <Txt v="tiny" style={styles.grow}>
          Sold one at a time. Pick a customer before paying.
        </Txt>
      </View>
      {facts.length > 0 && (
        <View style={styles.wraps}>
          {facts.map((fact) => (
            <Txt key={fact} v="smallBold" style={[styles.fact, { backgroundColor: color.subtle, borderRadius: radius.inner }]}>
              {fact}
            </Txt>
          ))}
        </View>
      )}
      <Field label={verbatim(holderWord)} hint="Leave empty when the customer uses it themself." style={styles.field}>
        <Input
          value={props.holder}
          onChangeText={props.onHolder}
          onFocus={() => props.onHolderFocus()}
          placeholder="Name (optional)"
          accessibilityLabel={verbatim(holderWord)}
          maxLength={HOLDER_LABEL_MAX}
          autoCapitalize="words"
          returnKeyType="done"
        />
      </Field>
      <View style={styles.start}>
        <Txt v="smallBold">Start date</Txt>
        {isChooseStart(props.product) ? <StartDate {...props} /> : <Txt v="small">Starts on the day it is paid.</Txt>}
      </View>
      {!!fee?.product_id && (
        <OptionRow
          inCard
          role="checkbox"
          label="Add the joining fee to this order"
          detail={[fee.name || '-', money(fee.price), t("Needed on a customer's first purchase of this plan.")].join(' · ')}
          checked={props.joiningFeeOn}
          onPress={props.onToggleJoiningFee}
        />
      )}
    </SheetCard>
  );
}

function StartDate({ product, today, startDate, onStartDate }: Props) {
  const { say, formatDate } = usePassTexts();
  const tomorrow = addDays(today, 1);
  const [isOther, setOther] = useState(!!startDate && startDate !== today && startDate !== tomorrow);
  const [month, setMonth] = useState(monthOf(startDate || today));
  const dayChipProps = (day: string) => ({
    active: !isOther && startDate === day,
    onPress() {
      setOther(false);
      onStartDate(day);
    },
  });
  return (
    <>
      <View style={styles.wraps}>
        <Chip label="Today" {...dayChipProps(today)} />
        <Chip label="Tomorrow" {...dayChipProps(tomorrow)} />
        <Chip label="Other date" icon="calendar" active={isOther} onPress={() => setOther(true)} />
      </View>
      {isOther && (
        <MonthGrid
          month={month}
          onMonth={setMonth}
          selected={startDate}
          onPick={onStartDate}
          bounds={startDateBounds(product, today)}
        />
      )}
      <Txt v="small">{say('Starts {date}', { date: formatDate(startDate || today) })}</Txt>
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
  wraps: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  fact: { paddingHorizontal: 10, paddingVertical: 6 },
  field: { marginBottom: 0 },
  start: { gap: 8 },
});
