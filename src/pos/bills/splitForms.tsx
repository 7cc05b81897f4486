import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import type { SegmentOption } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import type { PosOrderLine } from '@/pos/data/orderRecord';
import { verbatim } from '@/pos/language/current';
import { AmountBox, Stepper, Tile } from './billDialogParts';
import {
  clampSplitQty,
  clampSplitWays,
  getLineQty,
  getLineUnitTotal,
  MAX_SPLIT_WAYS,
  MIN_SPLIT_WAYS,
  previewSplit,
  previewSplitEven,
  type SplitSelection,
  stepSplitQty,
  validateSplit,
} from './billModel';
import { useBillTexts } from './useBillTexts';

export type SplitMode = 'items' | 'even';

export const SPLIT_MODES: SegmentOption<SplitMode>[] = [
  { key: 'items', label: 'By items' },
  { key: 'even', label: 'Evenly' },
];

type ItemsProps = { lines: PosOrderLine[]; selection: SplitSelection; onChange: (selection: SplitSelection) => void };

export function SplitByItems({ lines, selection, onChange }: ItemsProps) {
  const { color } = useUi();
  const preview = useMemo(() => previewSplit(lines, selection), [lines, selection]);
  const problem = validateSplit(lines, selection);
  return (
    <>
      <Txt v="muted">Choose what goes to the new bill.</Txt>
      {lines.map((line) => (
        <BillLineTile
          key={line.id}
          line={line}
          chosenQty={clampSplitQty(line, selection[String(line.id)])}
          onStep={(step) => onChange(stepSplitQty(selection, line, step))}
        />
      ))}
      <View style={styles.pair}>
        <Share label="Current bill" amount={preview.remainingSubtotal} count={preview.remainingQty} />
        <Share label="New bill" amount={preview.newSubtotal} count={preview.movedQty} />
      </View>
      {!!problem && (
        <Txt v="smallBold" color={color.danger}>
          {problem === 'EMPTY' ? 'Pick at least one item for the new bill' : 'Leave at least one item on the current bill'}
        </Txt>
      )}
    </>
  );
}

function BillLineTile({ line, chosenQty, onStep }: { line: PosOrderLine; chosenQty: number; onStep: (step: 1 | -1) => void }) {
  const { say, money } = useBillTexts();
  const variant = line.product_variants?.product_variant_name;
  const name = (line.products?.product_name || '-') + (variant ? ` (${variant})` : '');
  const qty = getLineQty(line);
  return (
    <Tile marked={chosenQty > 0}>
      <View style={styles.grow}>
        <Txt v="bodyBold" numberOfLines={2}>
          {verbatim(name)}
        </Txt>
        <Txt v="small">{`${money(getLineUnitTotal(line))} · ${say('On bill: {qty}', { qty })}`}</Txt>
      </View>
      <Stepper itemName={name} value={chosenQty} max={qty} onStep={onStep} />
    </Tile>
  );
}

function Share({ label, amount, count }: { label: string; amount: number; count: number }) {
  const { say, money } = useBillTexts();
  return (
    <AmountBox flex={1}>
      <Txt v="smallBold">{label}</Txt>
      <Txt v="title">{money(amount)}</Txt>
      <Txt v="small">{say('Items: {count}', { count })}</Txt>
    </AmountBox>
  );
}

export function SplitEvenly({ total, ways, onChange }: { total: number; ways: number; onChange: (ways: number) => void }) {
  const { t, say, money } = useBillTexts();
  const { share } = previewSplitEven(total, ways);
  return (
    <>
      <Tile>
        <Txt v="bodyBold" style={styles.grow}>
          Split into
        </Txt>
        <Stepper
          itemName={t('Split into')}
          value={ways}
          min={MIN_SPLIT_WAYS}
          max={MAX_SPLIT_WAYS}
          onStep={(step) => onChange(clampSplitWays(ways + step))}
        />
      </Tile>
      <AmountBox>
        <Txt v="heading">{say('{ways} bills of about {amount}', { ways, amount: money(share) })}</Txt>
      </AmountBox>
    </>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 10 },
  grow: { flex: 1, minWidth: 0 },
});
