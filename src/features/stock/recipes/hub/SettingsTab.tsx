/*
 * Lets the user choose between the ALLOW and BLOCK stock policies. The selected chip follows the
 * settings query and not local state, so a choice shows once the query's data has changed.
 * useOutcome runs the update and supplies the message displayed below.
 */
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/recipes';
import type { StockPolicy } from '@/features/stock/recipeRecords';
import { useRecipeSettingsQuery, useUpdateRecipeSettingsMutation } from '@/features/stock/recipesApi';
import { QueryContent } from '../QueryContent';
import { useOutcome } from '../useOutcome';

/** The setting for orders whose ingredients have run out. */
export function SettingsTab() {
  const t = useT();
  const settings = useRecipeSettingsQuery();
  const updateSettings = useUpdateRecipeSettingsMutation();
  const { attempt, resultMessage } = useOutcome();
  // ALLOW is assumed while no policy is known.
  const policy = settings.data?.stock_policy ?? 'ALLOW';

  function choose(next: StockPolicy) {
    // Choosing the current policy again sends nothing. The promise resolves to the text for the
    // success message, so that text exists only after the update has succeeded.
    if (next !== policy) attempt(() => updateSettings(next).then(() => t('recipes.settings.saved')));
  }

  return (
    <QueryContent query={settings} placeholders={2}>
      {() => (
        <>
          <Txt v="bodyBold">{t('recipes.settings.title')}</Txt>
          <ChipTabs<StockPolicy>
            options={[
              { key: 'ALLOW', label: t('recipes.settings.allow') },
              { key: 'BLOCK', label: t('recipes.settings.block') },
            ]}
            value={policy}
            onChange={choose}
          />
          <Txt v="small">{t(policy === 'BLOCK' ? 'recipes.settings.blockHint' : 'recipes.settings.allowHint')}</Txt>
          <Txt v="small">{t('recipes.settings.posNote')}</Txt>
          {resultMessage}
        </>
      )}
    </QueryContent>
  );
}
