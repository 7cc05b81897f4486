/*
 * Shows one line of the draft with its name, cost, quantity and unit, and reports changes without
 * storing them. A change is sent as a patch with just the changed field, and the parent merges it
 * into the line. The unit chips come from `LINE_UNITS` for the base unit of the ingredient.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Chip } from '@/kit/Chip';
import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/recipes';
import { LINE_UNITS } from '@/features/stock/recipeRecords';
import { hasQuantity, type RecipeDraftLine, typedDecimal } from '../recipeDraft';

type Props = {
  line: RecipeDraftLine;
  disabled: boolean;
  /**
   * The patch type allows only the quantity and the chosen unit. Name, base unit and cost belong
   * to the ingredient and cannot be edited here.
   */
  onChange: (patch: Partial<Pick<RecipeDraftLine, 'qty' | 'input_unit'>>) => void;
  onRemove: () => void;
};

/** An ingredient of a recipe. Choosing another unit does not convert the typed quantity. */
export function LineCard({ line, disabled, onChange, onRemove }: Props) {
  const t = useT();
  // `unit` is the base unit that the cost refers to, and `input_unit` is the unit of the typed
  // quantity. The cost text therefore stays per "g" even when "kg" is active.
  const { name, unit, unit_cost, qty, input_unit } = line;
  // An empty quantity is not marked as wrong, so a new line does not start with an error.
  const invalid = qty !== '' && !hasQuantity(line);
  return (
    <Inset invalid={invalid} style={styles.card}>
      <View style={styles.row}>
        <View style={styles.grow}>
          <Txt v="bodyBold" numberOfLines={1}>
            {name}
          </Txt>
          <Txt v="small">
            {unit_cost == null ? t('recipes.noCost') : t('recipes.unitCost', { cost: formatIdr(unit_cost), unit })}
          </Txt>
        </View>
        <IconButton
          icon="x"
          variant="danger"
          size={40}
          label={t('recipes.removeLine', { name })}
          disabled={disabled}
          onPress={onRemove}
        />
      </View>
      <View style={styles.row}>
        <View style={styles.grow}>
          <Input
            keyboardType="decimal-pad"
            placeholder={t('recipes.qty')}
            accessibilityLabel={t('recipes.qtyOf', { name })}
            editable={!disabled}
            value={qty}
            onChangeText={(text) => onChange({ qty: typedDecimal(text) })}
          />
        </View>
        {LINE_UNITS[unit]?.map((option) => (
          <Chip
            key={option.unit}
            label={option.unit}
            active={option.unit === input_unit}
            disabled={disabled}
            onPress={() => onChange({ input_unit: option.unit })}
          />
        ))}
      </View>
      {invalid && <FieldError message={t('recipes.issue.qty')} />}
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grow: { flex: 1, minWidth: 0 },
});
