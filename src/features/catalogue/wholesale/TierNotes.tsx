/*
 * Provides two notes that stand above the tier rows in the editor. Both read the shared
 * `TierDraft` and act on it through its setters: one sets whether the older price is turned off,
 * the other fills the draft with the product's percentages. Neither sends anything itself; saving
 * is left to the editor's own buttons.
 */
import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import '@/texts/catalogue/wholesale';
import type { ProductTiersView } from './api';
import { tierUnitPrice, toDraftTiers, type WholesaleTier } from './tierRules';
import type { TierDraft } from './useTierDraft';

/** Shows the older wholesale price from the product's form. While the user edits tiers, a switch can turn off this price. */
export function LegacyNote({ tier, editor }: { tier: WholesaleTier; editor: TierDraft }) {
  // The switch needs both an edit in progress and at least one row; in other cases a hint takes
  // its place. For the price, `value` is used only if `price` is null or undefined, so a price of
  // 0 would still be shown as 0.
  const t = useT();
  return (
    <Inset style={styles.note}>
      <Wrap>
        <Txt v="bodyBold">{t('wholesale.legacyTitle')}</Txt>
        <StatusChip tone="info" label={t('wholesale.legacyChip')} />
      </Wrap>
      <Txt>{t('wholesale.legacyDetail', { qty: tier.min_qty, price: formatIdr(Number(tier.price ?? tier.value)) })}</Txt>
      {editor.isEditing && editor.rows.length > 0 ? (
        <SwitchRow
          title={t('wholesale.legacyDisable')}
          value={editor.disableLegacy}
          onChange={editor.setDisableLegacy}
          disabled={editor.busy}
        />
      ) : (
        <Txt v="small">{t('wholesale.legacyHint')}</Txt>
      )}
    </Inset>
  );
}

/** Shows the percentages that a variant without its own tiers inherits from its product. */
export function InheritedNote({ product, editor }: { product: ProductTiersView; editor: TierDraft }) {
  const t = useT();
  const locale = useLocale();
  // Tiers with a fixed price are left out, both from the list and from the copy. With tiers of 5
  // percent, 10 percent and a fixed price, two remain.
  const percentages = product.tiers.filter((tier) => tier.discount_type === 'PERCENT');
  // The list also requires that the product's source is 'tiers'. The copy button depends on
  // `percentages` alone, so it can appear together with the text that nothing is inherited.
  const inherited = product.source === 'tiers' ? percentages : [];
  const tiersToCopy = toDraftTiers(percentages);
  // Each price is worked out from the percentage and the editor's regular price, not read from the
  // product's tier. Pressing the copy button replaces the rows of the draft.
  return (
    <Inset style={styles.note}>
      <Txt v="bodyBold">{t('wholesale.inheritedTitle')}</Txt>
      {inherited.map(({ min_qty: qty, value: percent }) => (
        <Txt key={qty}>
          {t('wholesale.inheritedRow', {
            qty,
            percent: fmtNum(percent, locale),
            price: formatIdr(tierUnitPrice('PERCENT', percent, editor.regularPrice)),
          })}
        </Txt>
      ))}
      {inherited.length === 0 && <Txt v="small">{t('wholesale.inheritedNone')}</Txt>}
      {tiersToCopy.length > 0 && (
        <Button
          variant="surface"
          size="sm"
          label={t('wholesale.copyProductTiers')}
          disabled={editor.busy}
          onPress={() => editor.setRows(tiersToCopy)}
        />
      )}
    </Inset>
  );
}

const styles = StyleSheet.create({
  note: { gap: 6 },
});
