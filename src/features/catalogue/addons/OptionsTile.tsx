/*
 * Shows the part of the form that lists the options of a group, with a card for each visible
 * option and a button that adds an empty one. The rows live in `form.values.addon_details`, and
 * edits on a card come back through `patchDetail`, which writes them to the form. Removed options
 * are hidden here but stay in the form, because the save needs them to delete the stored rows.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useIngredientModeAvailable } from '@/features/catalogue/products/ProductKindSwitch';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { MemoRows } from '@/ui/bento/MemoRows';
import { CrudStateCard } from '@/ui/crud/CrudItemCard';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/addons';
import { type addonRecord, optionField } from './addonForm';
import { OptionCard } from './OptionCard';
import { type AddonOptionRow, keptOptions, newOptionRow } from './optionRows';

type Props = { form: RecordForm<typeof addonRecord>; onRecipe: (optionId: number) => void };

export function OptionsTile({ form, onRecipe }: Props) {
  const t = useT();
  const hasRecipes = useIngredientModeAvailable();
  const visible = keptOptions(form.values.addon_details);

  // The change is applied to the full list and not to `visible`, since writing back only the
  // visible rows would drop the removed ones before the save can delete them. Rows are matched by
  // id because positions shift when a card is removed.
  function patchDetail(changed: AddonOptionRow, changes: Partial<AddonOptionRow>) {
    form.change('addon_details', (all) => all.map((row) => (row.id === changed.id ? { ...row, ...changes } : row)));
    const field = optionField(changed);
    // The only error an option can have from `validate` is a missing name. It is cleared once some
    // name is typed, while a changed price or an emptied name leaves it in place.
    if (changes.addon_detail_name && form.fieldErrors[field]) form.setFieldErrors({ ...form.fieldErrors, [field]: null });
  }

  return (
    <FormTile title={t('addons.optionsTile')} hint={t('addons.optionsHint')}>
      <FieldError message={form.fieldErrors.addon_details} />
      <MemoRows
        rows={visible}
        Row={OptionCard}
        order={visible.map((row) => row.id).join()}
        errors={form.fieldErrors}
        onPatch={patchDetail}
        onRecipe={hasRecipes ? onRecipe : undefined}
      />
      {visible.length === 0 && (
        <CrudStateCard>
          <Txt v="small">{t('addons.noDetailRows')}</Txt>
        </CrudStateCard>
      )}
      {/* This button is below the cards, so that the user sees the new card, which appears directly above the button. */}
      <View style={styles.count}>
        <Txt v="smallBold">{t('addons.optionCount', { count: visible.length })}</Txt>
        <Button
          size="sm"
          variant="soft"
          icon="plus"
          label={t('addons.addDetailRow')}
          onPress={() => form.change('addon_details', (all) => [...all, newOptionRow()])}
        />
      </View>
    </FormTile>
  );
}

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
