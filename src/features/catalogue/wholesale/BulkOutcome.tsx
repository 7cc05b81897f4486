/*
 * Renders the two outcomes of a bulk tier change: the prices that a preview returned, and the
 * counts and skipped products after an apply. Both components take their data from props and pass
 * the back end's warnings on to `WarningList`. A preview entry shows either its error or its
 * tiers, so a product that would be skipped shows no new prices.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { useLoadMore } from '@/ui/crud/paging';
import { Inset } from '@/ui/tiles/Inset';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/wholesale';
import type { BulkApplyResult, TierPreviewRow } from './api';
import { WarningList } from './WarningList';

/** The new prices of each product. Shows twenty products at a time, because a category may have hundreds. */
export function BulkPreview({ rows }: { rows: TierPreviewRow[] }) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  // Only the list is cut to `visible`. The title still counts `rows`, so it gives the full number
  // of products from the start.
  const { visible, button } = useLoadMore(rows);

  function tierLine({ min_qty: qty, price, savings_percent, margin_percent }: TierPreviewRow['tiers'][0]) {
    // A missing saving counts as 0 here, so the sentence is complete even without a regular price
    // to compare with.
    const line = t('wholesale.previewTier', { qty, price: formatIdr(Number(price)), pct: fmtNum(savings_percent ?? 0, locale) });
    // `== null` matches null and undefined but not 0, so a margin of 0 percent is still printed
    // after the dot.
    return margin_percent == null ? line : `${line} · ${t('wholesale.margin', { pct: fmtNum(margin_percent, locale) })}`;
  }

  return (
    <View style={styles.list}>
      <SectionHead v="bodyBold" title={t('wholesale.previewTitle', { count: rows.length })} />
      {visible.map((row) => (
        <Inset key={row.product_id} invalid={!!row.error} style={styles.lines}>
          <View style={styles.head}>
            <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
              {row.product_name}
            </Txt>
            <Txt v="smallBold">{formatIdr(Number(row.price))}</Txt>
          </View>
          {row.error ? (
            <Txt v="small" color={color.danger}>
              {t('wholesale.wouldSkip', { reason: row.error })}
            </Txt>
          ) : (
            row.tiers.map((tier) => (
              <Txt key={tier.min_qty} v="small">
                {tierLine(tier)}
              </Txt>
            ))
          )}
          <WarningList warnings={row.warnings} />
        </Inset>
      ))}
      {button}
    </View>
  );
}

/**
 * Skipped entries carry only an id and a reason, so `names` supplies the product name. An id that
 * is not in the map is shown as a number: id 12 gives "#12: " and the reason.
 */
export function BulkResult({ result, names }: { result: BulkApplyResult; names: ReadonlyMap<number, string> }) {
  const t = useT();
  const { color } = useUi();
  const { applied, skipped, warnings } = result;
  return (
    <View accessibilityLiveRegion="polite" style={styles.lines}>
      <Txt v="bodyBold" color={color.success}>
        {t('wholesale.applied', { count: applied.length })}
      </Txt>
      {skipped.length > 0 && (
        <Txt v="bodyBold" color={color.warning}>
          {t('wholesale.skipped', { count: skipped.length })}
        </Txt>
      )}
      {skipped.map(({ product_id, reason }) => (
        <Txt key={product_id} v="small">{`${names.get(product_id) ?? `#${product_id}`}: ${reason}`}</Txt>
      ))}
      <WarningList warnings={warnings} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  lines: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
