/*
 * Lets the user edit a list of tiers, both for one product and for the bulk card. It keeps no
 * state of its own: each edit builds a new array and hands it to `onChange`, and the parent must
 * pass that array back as `rows` together with a matching `tierCheck`. Rows have no id, so their
 * position ties together the row, its issue and its price.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/catalogue/wholesale';
import { type DraftTier, MIN_TIER_QTY, nextDraft, type TierCheck, type TierType } from './tierRules';

type Props = {
  rows: DraftTier[];
  onChange: (rows: DraftTier[]) => void;
  /**
   * Limits adding only. From `max` rows on, a text replaces the add button, but rows beyond the
   * limit would still be shown and could be edited or removed.
   */
  max: number;
  /** The result of `checkDraft` for `rows`. */
  tierCheck: TierCheck;
  disabled?: boolean;
  /**
   * Shows the resulting unit price under each row that has no issue and has a price.
   * `BulkTierCard` leaves this off.
   */
  showPriceHint?: boolean;
};

export function TierRows({ rows, onChange, max, tierCheck, disabled, showPriceHint }: Props) {
  const t = useT();
  const types: { key: TierType; label: string }[] = [
    { key: 'PRICE', label: t('wholesale.typePrice') },
    { key: 'PERCENT', label: t('wholesale.typePercent') },
  ];

  return (
    <View style={styles.rows}>
      {rows.map((row, index) => {
        // Both arrays run parallel to `rows`. A check made for an older draft would put messages
        // on the wrong rows after one is removed.
        const [issue, price] = [tierCheck.issues[index], tierCheck.prices[index]];
        const change = (changes: Partial<DraftTier>) => {
          // The fields and buttons are disabled themselves, but the tabs for the type get no such
          // prop, so this check is what stops them from changing a disabled row. Other rows are
          // passed on as the same objects.
          if (!disabled) onChange(rows.map((other, i) => (i === index ? { ...row, ...changes } : other)));
        };
        // The index is the key because the quantity changes while the user types, and using it
        // would remount the field at each change. Changing the type empties the value, since a
        // price of 15000 must not turn into 15000 percent. Pressing the type that is already
        // active does nothing, so the value is kept.
        return (
          <Inset key={index} invalid={!!issue} style={styles.row}>
            <View style={styles.fields}>
              <View style={styles.qty}>
                <NumberField
                  isQuantity
                  label={t('wholesale.minQty')}
                  value={row.min_qty}
                  onChange={(min_qty) => change({ min_qty })}
                  editable={!disabled}
                />
              </View>
              <View style={styles.value}>
                {row.discount_type === 'PERCENT' ? (
                  <NumberField
                    label={t('wholesale.percentOff')}
                    value={row.value}
                    onChange={(value) => change({ value })}
                    decimals={2}
                    editable={!disabled}
                  />
                ) : (
                  <MoneyField
                    label={t('wholesale.unitPrice')}
                    value={row.value}
                    onChange={(value) => change({ value })}
                    left={null}
                    editable={!disabled}
                  />
                )}
              </View>
              <IconButton
                icon="x"
                variant="danger"
                size={40}
                label={t('wholesale.removeTier')}
                disabled={disabled}
                onPress={() => onChange(rows.filter((_, i) => i !== index))}
                style={styles.remove}
              />
            </View>
            <ChipTabs
              options={types}
              value={row.discount_type}
              onChange={(discount_type) => discount_type !== row.discount_type && change({ discount_type, value: '' })}
            />
            <FieldError message={issue && t(`wholesale.issue.${issue}`, { min: MIN_TIER_QTY })} />
            {!issue && showPriceHint && price !== null && (
              <Txt v="small">{t('wholesale.rowPrice', { qty: row.min_qty, price: formatIdr(price) })}</Txt>
            )}
          </Inset>
        );
      })}
      {rows.length < max ? (
        <Button
          variant="soft"
          size="sm"
          icon="plus"
          label={t('wholesale.addTier', { count: rows.length, max })}
          disabled={disabled}
          onPress={() => onChange([...rows, nextDraft(rows)])}
        />
      ) : (
        <Txt v="small">{t('wholesale.maxTiers', { max })}</Txt>
      )}
    </View>
  );
}

/**
 * The quantity and the value share the width left by the remove button 2 to 3, so 250 becomes 100
 * and 150. `minWidth: 0` lets both shrink on narrow screens.
 */
const styles = StyleSheet.create({
  rows: { gap: 10 },
  row: { gap: 6 },
  fields: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  qty: { flex: 2, minWidth: 0 },
  value: { flex: 3, minWidth: 0 },
  remove: { marginBottom: 4 },
});
