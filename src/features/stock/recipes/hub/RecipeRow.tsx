/*
 * Supplies the row layout shared by the margin and can-make lists, and their empty state. Pressing
 * a row opens the recipe page of its product, so the route takes product_id and not the recipe_id
 * that the lists use as key.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/common';
import '@/texts/stock/recipes';
import type { RecipeName } from '@/features/stock/recipeRecords';
import { recipeName } from '../recipeTexts';

/**
 * The figure sits beside the name on the top line; children go underneath.
 */
type Props = { row: RecipeName; figure: ReactNode; children?: ReactNode };

export function RecipeRow({ row, figure, children }: Props) {
  const router = useRouter();
  return (
    <Inset style={styles.box} onPress={() => router.push(`/product-recipe?id=${row.product_id}`)}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {recipeName(row)}
        </Txt>
        {figure}
      </View>
      {children}
    </Inset>
  );
}

/**
 * With isFiltered set, recipes do exist but none match, so the text that introduces recipes would
 * mislead.
 */
export function NoRecipes({ isFiltered }: { isFiltered?: boolean }) {
  const t = useT();
  if (isFiltered) return <EmptyState icon="coffee" title={t('common.noResults')} />;
  return <EmptyState icon="coffee" title={t('recipes.hub.emptyTitle')} description={t('recipes.hub.emptyDescription')} />;
}

const styles = StyleSheet.create({
  box: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
