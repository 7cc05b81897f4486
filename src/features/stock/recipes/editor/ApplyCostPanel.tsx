/*
 * Walks the user through two steps: `check` fetches a preview, and `confirm` applies it. The
 * preview decides what is visible: without an item the panel shows the button and the current
 * cost, and with one it shows the change. Only an item with the action "UPDATE" can be confirmed;
 * any other can just be closed.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { FieldRow } from '@/ui/fields/FieldRow';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/recipes';
import { CostChange } from '../CostChange';
import { useApplyCost } from '../useApplyCost';

type Props = { recipeId: number; currentCost?: number | null; onPreviewClosed: () => void };

/** The button that copies the calculated cost of a saved recipe to the cost of its product or variant, after a preview. */
export function ApplyCostPanel({ recipeId, currentCost, onPreviewClosed }: Props) {
  const t = useT();
  const { preview, busy, resultMessage, check, confirm, discardPreview } = useApplyCost(recipeId);
  // The panel asks about a single recipe, so only the first item matters. An empty list looks the
  // same as no preview, and the start button stays.
  const item = preview?.items[0];

  // Both ways to dismiss the preview go through here, because the parent must learn that the
  // buttons are about to move. Confirming does not call `onPreviewClosed`.
  function closePreview() {
    discardPreview();
    onPreviewClosed();
  }

  return (
    <View style={styles.stack}>
      {item ? (
        <Inset style={styles.stack}>
          <Txt v="smallBold">{t('recipes.apply.previewTitle')}</Txt>
          <CostChange item={item} />
          {item.action === 'UPDATE' ? (
            <>
              <Txt v="small">{t('recipes.apply.warn')}</Txt>
              <FieldRow>
                <Button block size="sm" variant="soft" label={t('recipes.discard')} disabled={busy} onPress={closePreview} />
                <Button block size="sm" label={t('recipes.apply.confirm')} disabled={busy} onPress={confirm} />
              </FieldRow>
            </>
          ) : (
            <Button size="sm" variant="soft" label={t('recipes.apply.close')} onPress={closePreview} />
          )}
        </Inset>
      ) : (
        <>
          <Button
            size="sm"
            variant="soft"
            label={t(busy ? 'recipes.apply.checking' : 'recipes.apply.use')}
            disabled={busy}
            onPress={check}
          />
          {currentCost != null && <Txt v="small">{t('recipes.apply.current', { cost: formatIdr(currentCost) })}</Txt>}
        </>
      )}
      {resultMessage}
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: 8 } });
