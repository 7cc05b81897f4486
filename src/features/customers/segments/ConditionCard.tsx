/*
 * Draws one condition of a segment as a card with its name, a remove button, a suitable input and
 * an error. `ConditionCard` makes the frame and passes the condition on to `ConditionInput`, which
 * picks the control from the rule key. Neither keeps the value: a change goes up through
 * `onChange` and comes back in `condition`.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/customers/segments';
import { withChosenRecord } from '../choices';
import { passStatusLabel } from '../passes/passTexts';
import { isBooleanRule, isOptionRule, isSpendRule, PASS_RULE_STATUSES, type SegmentCondition } from './rules';
import { monthLabel, optionsFor, ruleLabel } from './ruleTexts';
import { useSegmentOptions } from './useSegmentOptions';

/**
 * `onChange` passes only the new value. The parent already knows which condition the card belongs
 * to.
 */
type InputProps = { condition: SegmentCondition; onChange: (value: SegmentCondition['value']) => void };

export function ConditionCard({ error, onRemove, ...input }: InputProps & { error?: string | null; onRemove: () => void }) {
  const t = useT();
  const locale = useLocale();
  const { key } = input.condition;
  return (
    <Inset invalid={!!error} style={styles.card}>
      <View style={styles.head}>
        <Txt v="bodyBold" style={styles.name}>
          {ruleLabel(key, locale)}
        </Txt>
        <IconButton icon="x" size={36} variant="soft" label={t('segments.removeCondition')} onPress={onRemove} />
      </View>
      <ConditionInput {...input} />
      {key === 'viewed_not_bought_days' && <Txt v="small">{t('segments.viewedHint')}</Txt>}
      <FieldError message={error} />
    </Inset>
  );
}

function ConditionInput({ condition: { key, value }, onChange }: InputProps) {
  const t = useT();
  const locale = useLocale();
  const { options, isLoading, retry } = useSegmentOptions();
  const name = ruleLabel(key, locale);
  const selectProps = { value, onChange, placeholder: t('segments.choose') };

  if (isBooleanRule(key)) {
    // The keys of the tabs are real booleans, so `onChange` receives true or false and not a text.
    const answers = [true, false].map((yes) => ({ key: yes, label: t(yes ? 'segments.yes' : 'segments.no') }));
    return <ChipTabs accessibilityLabel={name} options={answers} value={Boolean(value)} onChange={onChange} />;
  }
  if (key === 'birthday_month') {
    // Months are stored as 1 to 12, so index 0 becomes 1 and index 11 becomes 12.
    const months = Array.from({ length: 12 }, (_, i) => ({ value: i + 1, label: monthLabel(i + 1, locale) }));
    return <CrudSelectField {...selectProps} options={months} searchable={false} />;
  }
  if (key === 'pass_status') {
    const statuses = PASS_RULE_STATUSES.map((status) => ({ value: status, label: passStatusLabel(status, locale) }));
    return <CrudSelectField {...selectProps} options={statuses} />;
  }
  if (isOptionRule(key)) {
    // Only a null list is reported as a load failure. `fetchSegmentOptions` uses null for a
    // request that failed, so one failed list does not mark the conditions that use another list.
    const optionList = optionsFor(key, options);
    const choices = (optionList ?? []).map(({ id, label }) => ({ value: id, label }));
    // The chosen ID is passed along with the choices, because a stored rule can point to a record
    // that the list no longer has. The screen test expects a deleted product 9999 to appear as
    // "#9999".
    return (
      <CrudSelectField
        {...selectProps}
        options={withChosenRecord(choices, value as number | null)}
        optionsQuery={{ isLoading, isLoadingError: optionList === null, refetch: retry }}
        searchable
      />
    );
  }
  // Each key that no branch above has handled ends up here as a number, so a new rule with another
  // kind of value needs its own branch before this line.
  const numberProps = { value: String(value), onChange, accessibilityLabel: name };
  return isSpendRule(key) ? <MoneyField {...numberProps} /> : <NumberField {...numberProps} placeholder="0" maxDigits={9} />;
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
