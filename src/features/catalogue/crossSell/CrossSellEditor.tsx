/*
 * Lets the user build an ordered list of linked products by searching or by pinning suggestions.
 * The query supplies the stored links, the suggestions and the limit. The stored links go into a
 * draft, and the rows, the search and the save button then work on that draft, so edits stay local
 * until they are saved. The suggestions and the refresh line report to the same draft hook, which
 * also holds the messages shown above the buttons.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { FormButton } from '@/ui/crud/PageActions';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FieldRow } from '@/ui/fields/FieldRow';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { EmptySlot, FieldError, SavedLine } from '@/ui/tiles/FormTile';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/crossSell';
import { ProductSearchPicker } from '../products/ProductSearchPicker';
import { useProductCrossSellQuery } from './api';
import { LINKS_MAX } from './crossSellRecords';
import { crossSellErrorMessage } from './errors';
import { LinkRow } from './LinkRow';
import { toRelatedProduct } from './linksDraft';
import { RefreshLine } from './RefreshLine';
import { SuggestionRow } from './SuggestionRow';
import { useLinksDraft } from './useLinksDraft';

/** Edits which products the shop recommends together with one product, and shows suggestions from past orders. */
export function CrossSellEditor({ productId }: { productId: number }) {
  const t = useT();
  const { tabular } = useUi();
  const locale = useLocale();
  // A failed reload can leave both `response` and `error` set. The editor then stays on the page
  // with the retry line above it, so the draft is not hidden.
  const { data: response, error, refetch } = useProductCrossSellQuery(productId);
  // The limit from the back end comes first, and `LINKS_MAX` fills in while there is none. Once
  // the draft reaches the limit, a text takes the place of the search.
  const max = response?.meta.max_links ?? LINKS_MAX;
  // Must stay above the early return, because React needs the same hooks in the same order on
  // every render. Until the response arrives, the draft therefore works with an empty list.
  const { links, busy, messages, ...draft } = useLinksDraft(productId, response?.data.links ?? [], max);

  const retryLine = error && <RetryLine message={crossSellErrorMessage(error, locale)} onRetry={refetch} />;
  // Without a response, a failed load shows the retry line alone. If there is no error either, the
  // query is still loading and the placeholder rows appear.
  if (!response) return retryLine ?? <SkeletonRows count={3} />;
  // These come from the response and not from the draft. The line below them names the period they
  // cover, with 180 days if the response gives none.
  const { suggestions } = response.data;
  // Taken from the draft, so a product that was just added already counts as picked in the search
  // and as linked among the suggestions, before it is saved.
  const pickedIds = links.map(({ id }) => id);

  return (
    <View style={styles.editor}>
      {retryLine}
      <View style={styles.section}>
        <View style={styles.head}>
          <View style={styles.title}>
            <SectionHead v="bodyBold" title={t('crossSell.curatedTitle')} subtitle={t('crossSell.curatedHint')} />
          </View>
          <Txt v="small" style={tabular}>{`${links.length}/${max}`}</Txt>
        </View>
        <FieldError message={draft.linksError} />
        {links.length === 0 && <EmptySlot text={t('crossSell.noLinks')} />}
        {links.map((link, index) => (
          <LinkRow
            key={link.id}
            row={link}
            index={index}
            isLast={index === links.length - 1}
            busy={busy}
            isSaving={draft.isSaving}
            onChange={draft.change}
          />
        ))}
        {links.length < max ? (
          <ProductSearchPicker
            excludeIds={[productId]}
            pickedIds={pickedIds}
            placeholder={t('crossSell.addPlaceholder')}
            // The draft ends with the save, so a product that is added meanwhile would be lost.
            disabled={draft.isSaving}
            onSelect={(product) => draft.add(toRelatedProduct(product))}
          />
        ) : (
          <Txt v="small">{t('crossSell.maxLinks', { max })}</Txt>
        )}
        <FieldError message={messages.error} />
        <SavedLine message={messages.success} />
        {draft.isDirty && (
          <FieldRow>
            <Button block variant="soft" label={t('crossSell.discard')} disabled={busy} onPress={draft.discard} />
            <FormButton
              block
              label={t(draft.isSaving ? 'crossSell.saving' : 'crossSell.save')}
              disabled={busy}
              onPress={draft.saveLinks}
            />
          </FieldRow>
        )}
      </View>

      <View style={styles.section}>
        <SectionHead v="bodyBold" title={t('crossSell.suggestedTitle')} />
        {suggestions.length === 0 && <Txt v="small">{t('crossSell.suggestedEmpty')}</Txt>}
        {suggestions.map((suggestion) => (
          <SuggestionRow
            key={suggestion.related_product_id}
            suggestion={suggestion}
            linked={suggestion.is_linked || pickedIds.includes(suggestion.related_product_id)}
            busy={busy}
            onPin={() => draft.pinSuggestion(suggestion)}
          />
        ))}
        <RefreshLine
          meta={response.meta}
          describe={(date) => t('crossSell.computedAt', { date, days: response.meta.window_days ?? 180 })}
          {...draft.messageHandlers}
        />
      </View>
    </View>
  );
}

/**
 * `title` takes the free width, which moves the counter to the end of the row.
 */
const styles = StyleSheet.create({
  editor: { gap: 24 },
  section: { gap: 10 },
  head: { flexDirection: 'row', gap: 8 },
  title: { flex: 1 },
});
