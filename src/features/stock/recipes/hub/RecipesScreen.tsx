/*
 * Shows the recipes hub: a product picker, links to the ingredient and usage pages, and three
 * tabs. Picking a product leads to its recipe page, the same route the tab rows open. The settings
 * query is read here just for the unsupported warning, and the tabs stay usable beneath it.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { ProductSearchPicker } from '@/features/catalogue/products/ProductSearchPicker';
import { Button } from '@/kit/Button';
import { FieldRow } from '@/ui/fields/FieldRow';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/stock/recipes';
import { useRecipeSettingsQuery } from '@/features/stock/recipesApi';
import { RecipesGate } from '../access';
import { Warning } from '../CostChange';
import { CanMakeTab } from './CanMakeTab';
import { MarginTab } from './MarginTab';
import { SettingsTab } from './SettingsTab';

/**
 * The keys must match the comparisons in Hub, or a tab would select and show nothing. Labels are
 * translation keys, translated during render so that they follow the current language.
 */
const TABS = [
  { key: 'margin', label: 'recipes.hub.tabMargin' },
  { key: 'canMake', label: 'recipes.hub.tabCanMake' },
  { key: 'settings', label: 'recipes.hub.tabSettings' },
];

/**
 * Hub is a separate component so that its hooks, and the settings request with them, run only if
 * RecipesGate renders its children.
 */
export const RecipesScreen = () => (
  <RecipesGate>
    <Hub />
  </RecipesGate>
);

function Hub() {
  const t = useT();
  const router = useRouter();
  const locale = useLocale();
  const { data: settings } = useRecipeSettingsQuery();
  // Just the chosen tab is mounted. Leaving the margin tab therefore drops its sort and filter,
  // and coming back starts at "margin_asc" again.
  const [tab, setTab] = useState('margin');

  return (
    <DashboardFrame>
      <SectionCard title={getRouteText('/recipes', locale)?.label ?? 'Recipes'} subtitle={t('recipes.hub.subtitle')}>
        {settings && !settings.supported && <Warning>{t('recipes.unsupportedDescription')}</Warning>}
        <ProductSearchPicker
          placeholder={t('recipes.hub.pickProduct')}
          onSelect={({ id }) => router.push(`/product-recipe?id=${id}`)}
        />
        <FieldRow>
          <Button
            block
            size="sm"
            variant="soft"
            icon="coffee"
            label={t('recipes.hub.ingredients')}
            onPress={() => router.push('/ingredients')}
          />
          <Button
            block
            size="sm"
            variant="soft"
            icon="bar-chart-2"
            label={t('recipes.hub.usage')}
            onPress={() => router.push('/ingredient-usage')}
          />
        </FieldRow>
        <ChipTabs scroll options={TABS.map(({ key, label }) => ({ key, label: t(label) }))} value={tab} onChange={setTab} />
        {tab === 'margin' && <MarginTab />}
        {tab === 'canMake' && <CanMakeTab />}
        {tab === 'settings' && <SettingsTab />}
      </SectionCard>
    </DashboardFrame>
  );
}
