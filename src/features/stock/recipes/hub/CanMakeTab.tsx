/*
 * Lists recipes by how many servings can be made now, scarcest first. Rows come from the can-make
 * query, are sorted here and are drawn as a RecipeRow with a chip for the count.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { fmtNum } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/stock/recipes';
import type { CanMakeRow } from '@/features/stock/recipeRecords';
import { useCanMakeQuery } from '@/features/stock/recipesApi';
import { QueryContent } from '../QueryContent';
import { FEW_PORTIONS, portionsTone } from '../recipeTexts';
import { NoRecipes, RecipeRow } from './RecipeRow';

const UNCOUNTED = 1e9;
/**
 * A null count sorts last: 3 against null gives 3 - 1e9, which is negative, so 3 comes first. The
 * caller sorts a copy, because sort works in place and would reorder the query's own array.
 */
const fewestFirst = (a: CanMakeRow, b: CanMakeRow) => (a.servings_available ?? UNCOUNTED) - (b.servings_available ?? UNCOUNTED);

export function CanMakeTab() {
  const t = useT();
  return (
    <QueryContent query={useCanMakeQuery()}>
      {(rows) =>
        rows.length === 0 ? (
          <NoRecipes />
        ) : (
          <>
            <Txt v="small">{t('recipes.hub.canMakeHint')}</Txt>
            {[...rows].sort(fewestFirst).map((row) => (
              <PortionsRow key={row.recipe_id} row={row} />
            ))}
          </>
        )
      }
    </QueryContent>
  );
}

function PortionsRow({ row }: { row: CanMakeRow }) {
  const t = useT();
  const locale = useLocale();
  // A null count shows a dash, yet counts as 0 for the limiting ingredient, so that line still
  // appears if one is named.
  const { servings_available: count, limiting_ingredient: limiting } = row;
  const chip =
    count == null ? (
      <StatusChip label="-" />
    ) : (
      <StatusChip tone={portionsTone(count)} label={t('recipes.hub.servings', { count: fmtNum(count, locale, 0) })} />
    );
  return (
    <RecipeRow row={row} figure={chip}>
      {limiting && (count ?? 0) <= FEW_PORTIONS && <Txt v="small">{t('recipes.hub.limitedBy', { name: limiting.name })}</Txt>}
    </RecipeRow>
  );
}
