/*
 * Shows the sheet for adding or editing an ingredient. The values, field errors and open state
 * live in the form passed in, and this component adds the rules that depend on the ingredient:
 * whether its unit may change, which fields appear and when the sheet closes after a save. An id
 * in the values means an existing ingredient, which gets the usage tile in place of an opening
 * stock field. The tile's actions go through form.leave with the same save function.
 */
import { useEffect, useRef } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/recipes';
import { INGREDIENT_UNITS } from '@/features/stock/recipeRecords';
import { useIngredientDetailQuery } from '@/features/stock/recipesApi';
import type { ingredientRecord } from './ingredientForm';
import { UsageTile } from './UsageTile';

/**
 * Units are shown untranslated, with the stored value as label.
 */
const UNITS = INGREDIENT_UNITS.map((unit) => ({ key: unit, label: unit }));

export function IngredientEditor({ form }: { form: RecordForm<typeof ingredientRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, title, uses, name, unit } = form.values;
  const { data: detail } = useIngredientDetailQuery(id, form.modal.open);
  // The detail's count wins once loaded; until then the count from the list row decides. A row
  // that said 0 still locks the unit when the detail says 2. Recipe quantities are displayed in
  // this unit, so a change from g to another unit would relabel the amounts already in use.
  const isUnitLocked = (detail?.used_in_recipes ?? uses) > 0;
  // Holds the id on screen now. The save function keeps the id from the render that started it,
  // and the two can differ after the await.
  const shownId = useRef(id);
  // Without a dependency list this runs after each render, which keeps the ref current.
  useEffect(() => {
    shownId.current = id;
  });

  // Resolves to whether the save succeeded, for the modal and for form.leave. If the user has
  // moved from ingredient 4 to 9 meanwhile, the ids differ and the sheet for 9 stays open.
  async function save() {
    const options = {
      validate: () => requireFields({ name }, t('recipes.ingredient.nameRequired')),
      successMessage: id ? t('recipes.ingredient.saved') : copy('created'),
    };
    const saved = await form.save(options);
    // A sheet that was reopened for this ingredient during the save shows the old values. Keep it open only if it has new edits.
    if (saved && id && shownId.current === id && !form.isEdited()) form.close();
    return saved;
  }

  return (
    <CrudModal
      {...form.modal}
      title={title ?? t('recipes.ingredient.add')}
      description={t('recipes.ingredient.formHint')}
      confirmLabel={copy(id ? 'save' : 'create')}
      cancelLabel={t('recipes.cancel')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('recipes.ingredient.tileMain')}>
          <CrudTextField
            {...form.text('name')}
            required
            maxLength={100}
            label={t('recipes.ingredient.name')}
            placeholder={t('recipes.ingredient.namePlaceholder')}
          />
          <CrudField
            label={t('recipes.ingredient.unit')}
            helperText={t(isUnitLocked ? 'recipes.ingredient.unitLocked' : 'recipes.ingredient.unitHint')}
            error={form.fieldErrors.unit}
          >
            <ChipTabs options={UNITS} value={unit} onChange={(unit) => isUnitLocked || form.set({ unit })} />
          </CrudField>
        </FormTile>
        <FormTile title={t('recipes.ingredient.tileCost')} hint={t('recipes.ingredient.costHint')}>
          <FieldRow>
            <NumberField {...form.pick('cost')} label={t('recipes.ingredient.cost', { unit })} placeholder="0" />
            <NumberField {...form.pick('reorder')} isQuantity label={t('recipes.ingredient.reorder', { unit })} placeholder="0" />
          </FieldRow>
          {id ? (
            <Txt v="small">{t('recipes.ingredient.stockHint')}</Txt>
          ) : (
            <NumberField {...form.pick('opening')} isQuantity label={t('recipes.ingredient.opening', { unit })} placeholder="0" />
          )}
        </FormTile>
        <FormTile title={t('recipes.ingredient.tileOther')}>
          <CrudTextField
            {...form.text('sku')}
            label="SKU"
            maxLength={50}
            autoCapitalize="characters"
            placeholder={id ? undefined : t('recipes.ingredient.skuAuto')}
          />
        </FormTile>
        {!!id && <UsageTile id={id} unit={unit} uses={detail?.used_in ?? []} onLeave={() => form.leave(save)} />}
      </FormCanvas>
    </CrudModal>
  );
}
