/*
 * Shows the card in which the user edits one option of an add-on group. The card keeps no state of
 * its own: each field sends a small set of changes through `onPatch`, and the new values come back
 * in `row`. Removing an option is also just a change, which sets `status` to false, so that the
 * row leaves the visible list but stays in the form until the save. If the shop uses recipes, a
 * stored option gets a recipe button and an unsaved one gets a hint to save first.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { ADDON_DEFAULT_OPTIONS } from '@/core/shop/options';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { CrudItemCard } from '@/ui/crud/CrudItemCard';
import { FormButton } from '@/ui/crud/PageActions';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { CrudFieldHint, CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import '@/texts/catalogue/addons';
import '@/texts/common';
import { optionField } from './addonForm';
import { type AddonOptionRow, storedIdOf } from './optionRows';

type Props = {
  row: AddonOptionRow;
  /** The ids of all visible options, joined by commas. An array would be new at each key press, and re-render every card. */
  order: string;
  /**
   * These are the errors of the whole form. The card picks its own with `optionField(row)`.
   */
  errors: FieldErrors;
  onPatch: (row: AddonOptionRow, changes: Partial<AddonOptionRow>) => void;
  /** Set this only if the shop uses recipes. */
  onRecipe?: (optionId: number) => void;
};

export function OptionCard({ row, order, errors, onPatch, onRecipe }: Props) {
  const t = useT();
  // The ids are compared as text, because a stored id is a number and a local id is a string. With
  // the order "12,detail-5-x", row 12 has index 0 and the heading shows number 1. Local ids
  // contain no comma, so the split is reliable.
  const index = order.split(',').indexOf(String(row.id));
  const onChange = (changes: Partial<AddonOptionRow>) => onPatch(row, changes);
  const heading = t('addons.detailNumber', { index: index + 1 });
  // A recipe needs an option that the back end knows. A new row therefore counts as unsaved
  // whatever its id looks like, and an id such as "detail-5-x" is not a number and gives null.
  const storedId = row.isNew ? null : storedIdOf(row);
  // The visible label is the same on each card, so the accessibility label adds the heading to
  // tell the cards apart, for example "Harga: Pilihan 1".
  const labelProps = (key: string) => ({ label: t(key), placeholder: t(key), accessibilityLabel: `${t(key)}: ${heading}` });
  return (
    <CrudItemCard index={index} style={styles.card}>
      <Txt v="bodyBold">{heading}</Txt>
      <CrudTextField
        {...labelProps('addons.detailName')}
        required
        error={errors[optionField(row)]}
        value={row.addon_detail_name}
        onChangeText={(addon_detail_name) => onChange({ addon_detail_name })}
      />
      <MoneyField {...labelProps('addons.price')} selectTextOnFocus value={row.price} onChange={(price) => onChange({ price })} />
      <CrudTextField {...labelProps('common.notes')} multiline value={row.notes} onChangeText={(notes) => onChange({ notes })} />
      <SwitchRow
        title={t('addons.optionAvailable')}
        hint={t('addons.optionAvailableHelper')}
        value={row.is_available}
        onChange={(is_available) => onChange({ is_available })}
      />
      <CrudSelectField
        label={t('addons.defaultFlag')}
        helperText={t('addons.defaultFlagHelper')}
        options={ADDON_DEFAULT_OPTIONS}
        value={row.is_default}
        onChange={(is_default: boolean) => onChange({ is_default })}
      />
      {onRecipe && !storedId && <CrudFieldHint>{t('addons.ingredientsSaveFirst')}</CrudFieldHint>}
      <View style={styles.buttons}>
        {onRecipe && !!storedId && (
          <FormButton
            size="sm"
            variant="surface"
            icon="book-open"
            label={t('addons.ingredientsUsed')}
            onPress={() => onRecipe(storedId)}
          />
        )}
        <Button
          size="sm"
          variant="danger"
          icon="trash-2"
          label={t('addons.removeDetail')}
          accessibilityLabel={`${t('addons.removeDetail')}: ${heading}`}
          onPress={() => onChange({ status: false })}
        />
      </View>
    </CrudItemCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
