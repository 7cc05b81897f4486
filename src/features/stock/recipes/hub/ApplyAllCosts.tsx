/*
 * Lets the user apply recipe costs in bulk, in two steps. The first button calls check, and once
 * useApplyCost holds a preview, its items are listed with their cost change beside a discard and a
 * confirm button. The hook owns the preview, the busy flag and the result message, so this
 * component keeps no state of its own.
 */
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { FieldRow } from '@/ui/fields/FieldRow';
import { Inset } from '@/ui/tiles/Inset';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/stock/recipes';
import { CostChange } from '../CostChange';
import { useApplyCost } from '../useApplyCost';

export function ApplyAllCosts() {
  const t = useT();
  const { preview, busy, resultMessage, check, confirm, discardPreview } = useApplyCost();
  // A preview can exist with nothing to update. At 0 the confirm button is left out and a
  // "nothing" text shows, leaving discard as the way back.
  const count = preview?.will_update ?? 0;

  return (
    <>
      <SectionHead v="bodyBold" title={t('recipes.hub.applyTitle')} subtitle={t('recipes.hub.applyHint')} />
      {preview ? (
        <>
          {preview.items.map((item) => (
            <Inset key={item.recipe_id}>
              <Txt v="smallBold" numberOfLines={1}>
                {item.name}
              </Txt>
              <CostChange item={item} />
            </Inset>
          ))}
          <Txt v="small">{count > 0 ? t('recipes.hub.willUpdate', { count }) : t('recipes.apply.nothing')}</Txt>
          <FieldRow>
            <Button block variant="soft" label={t('recipes.discard')} disabled={busy} onPress={discardPreview} />
            {count > 0 && <Button block label={t('recipes.hub.applyConfirm', { count })} disabled={busy} onPress={confirm} />}
          </FieldRow>
          <Txt v="small">{t('recipes.apply.warn')}</Txt>
        </>
      ) : (
        <Button
          block
          variant="soft"
          label={t(busy ? 'recipes.apply.checking' : 'recipes.hub.applyPreview')}
          disabled={busy}
          onPress={check}
        />
      )}
      {resultMessage}
    </>
  );
}
