/*
 * Renders the editable part of a recipe: its lines, the picker for a new ingredient, yield, waste
 * and notes. It holds no state of its own. Each field builds a complete new draft from the current
 * one and passes it to `onChange`, and the parent sends it back as a prop.
 */
import { useT } from '@/core/i18n/translate';
import { Input } from '@/kit/Input';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { EmptySlot, FieldError } from '@/ui/tiles/FormTile';
import '@/texts/stock/recipes';
import { useIngredientOptionsQuery } from '@/features/stock/recipesApi';
import { computeDraft, newLine, type RecipeDraft, typedDecimal } from '../recipeDraft';
import { LineCard } from './LineCard';

/**
 * Longer notes are cut while the user types or pastes, so no error is needed for the length.
 */
const MAX_NOTES = 500;

type Props = { draft: RecipeDraft; errors: FieldErrors; disabled: boolean; onChange: (draft: RecipeDraft) => void };

export function DraftFields({ draft, errors, disabled, onChange }: Props) {
  const t = useT();
  const ingredientsQuery = useIngredientOptionsQuery();
  const ingredients = ingredientsQuery.data;
  const { lines } = draft;
  // While the ingredients load, `ingredients` is undefined and this is false, so the user is not
  // told too early that there are none.
  const hasNoIngredients = ingredients?.length === 0;
  // Ingredients that are already in the recipe are not offered again. Both the React key of a line
  // and its identity in the record form rely on one line per ingredient. Removing a line makes its
  // ingredient available again.
  const unusedIngredients = (ingredients ?? []).filter(({ id }) => !lines.some((line) => line.ingredient_id === id));
  // Copies the draft instead of changing it, so fields that are not in `changes` keep their
  // values. Lines are likewise replaced in a new array, and the line to change is found by object
  // identity.
  const changeDraft = (changes: Partial<RecipeDraft>) => onChange({ ...draft, ...changes });

  // Yield and waste differ only in their name, which selects the value, the error and the field to
  // change.
  const decimalFieldProps = (name: 'yield_qty' | 'waste_pct') => ({
    keyboardType: 'decimal-pad' as const,
    editable: !disabled,
    value: draft[name],
    error: errors[name],
    // The draft keeps the typed text, not a number, so a half-typed decimal can stay in the field.
    onChangeText: (text: string) => changeDraft({ [name]: typedDecimal(text) }),
  });

  return (
    <>
      {lines.length === 0 && <EmptySlot text={t(hasNoIngredients ? 'recipes.noIngredients' : 'recipes.noLines')} />}
      {lines.map((line) => (
        <LineCard
          key={line.ingredient_id}
          line={line}
          disabled={disabled}
          onChange={(patch) => changeDraft({ lines: lines.map((each) => (each === line ? { ...line, ...patch } : each)) })}
          onRemove={() => changeDraft({ lines: lines.filter((each) => each !== line) })}
        />
      ))}
      <FieldError message={errors.lines} />
      <CrudSelectField
        label={t('recipes.addIngredient')}
        placeholder={t('recipes.addIngredientPlaceholder')}
        helperText={hasNoIngredients ? t('recipes.noIngredients') : undefined}
        optionsQuery={ingredientsQuery}
        disabled={disabled}
        options={unusedIngredients.map(({ id, name, unit }) => ({ value: id, label: `${name} (${unit})` }))}
        value={undefined}
        onChange={(chosen: number) =>
          changeDraft({ lines: [...lines, ...unusedIngredients.filter(({ id }) => id === chosen).map(newLine)] })
        }
      />
      <FieldRow>
        <CrudTextField label={t('recipes.yield')} {...decimalFieldProps('yield_qty')} />
        <CrudTextField label={t('recipes.waste')} {...decimalFieldProps('waste_pct')} />
      </FieldRow>
      {!computeDraft(draft, null).valid && <FieldError message={t('recipes.issue.yieldWaste')} />}
      <Input
        multiline
        editable={!disabled}
        placeholder={t('recipes.notesPlaceholder')}
        accessibilityLabel={t('recipes.notesPlaceholder')}
        value={draft.notes}
        error={errors.notes}
        onChangeText={(notes) => changeDraft({ notes: notes.slice(0, MAX_NOTES) })}
      />
      <FieldError message={errors.notes} />
    </>
  );
}
