/*
 * Builds the card that gives one set of tiers to many products. A single `useBulkTiers` call holds
 * the rows, the target, the switches and the outcome, and the same `bulk` object goes to both
 * target components, so that everything on the card describes one run. Most edits go through
 * `change`, while picking a product and the switch for the older price have their own functions.
 * The user fills in the rows and a target, then previews or applies, and whatever the hook then
 * holds appears below the buttons.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { FormButton } from '@/ui/crud/PageActions';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/wholesale';
import { useProductOptionsQuery } from '../products/api';
import { ProductSearchPicker } from '../products/ProductSearchPicker';
import { BulkPreview, BulkResult } from './BulkOutcome';
import { TierRows } from './TierRows';
import { DEFAULT_MAX_TIERS, MIN_TIER_QTY } from './tierRules';
import { type BulkTiers, useBulkTiers } from './useBulkTiers';

/** Sets the same wholesale tiers for a category or for several chosen products. */
export function BulkTierCard() {
  const t = useT();
  const locale = useLocale();
  const bulk = useBulkTiers();
  // `busy` disables the rows, the switches and both buttons. `running` tells which run is under
  // way: 'preview' only changes the label of the first button, while 'apply' changes the label of
  // the second and also locks the target. The target can therefore still be changed during a
  // preview.
  const { busy, running, change } = bulk;

  // The title comes from the route table, so that the card and its route share one label. The
  // English text is used only if the table has no label for the route. The message, the preview
  // and the result are independent of each other: each is shown whenever the hook holds it.
  return (
    <SectionCard title={getRouteText('/wholesale-tiers', locale)?.label ?? 'Wholesale tiers'} subtitle={t('wholesale.subtitle')}>
      <SectionHead
        v="bodyBold"
        title={t('wholesale.templateTitle')}
        subtitle={t('wholesale.templateHint', { min: MIN_TIER_QTY })}
      />
      <TierRows
        rows={bulk.rows}
        onChange={(rows) => change({ rows })}
        max={DEFAULT_MAX_TIERS}
        tierCheck={bulk.tierCheck}
        disabled={busy}
      />

      <SectionHead v="bodyBold" title={t('wholesale.targetTitle')} />
      <View style={[styles.target, running === 'apply' && styles.locked]}>
        <ChipTabs<BulkTiers['mode']>
          options={[
            { key: 'category', label: t('wholesale.targetCategory') },
            { key: 'products', label: t('wholesale.targetProducts') },
          ]}
          value={bulk.mode}
          onChange={(mode) => change({ mode })}
        />
        {bulk.mode === 'category' ? <CategoryTarget bulk={bulk} /> : <ProductsTarget bulk={bulk} />}
      </View>

      <View>
        <SwitchRow
          title={t('wholesale.overwrite')}
          hint={t(bulk.overwrite ? 'wholesale.overwriteOn' : 'wholesale.overwriteOff')}
          value={bulk.overwrite}
          onChange={(overwrite) => change({ overwrite })}
          disabled={busy}
        />
        <SwitchRow
          title={t('wholesale.legacyDisable')}
          value={bulk.disableLegacy}
          onChange={bulk.setDisableLegacy}
          disabled={busy}
        />
      </View>

      <View style={styles.row}>
        <FormButton
          variant="soft"
          label={t(running === 'preview' ? 'wholesale.previewing' : 'wholesale.preview')}
          disabled={busy}
          onPress={bulk.runPreview}
          style={styles.wide}
        />
        <FormButton
          label={t(running === 'apply' ? 'wholesale.applying' : 'wholesale.apply')}
          disabled={busy}
          onPress={bulk.runApply}
          style={styles.wide}
        />
      </View>
      <FieldError message={bulk.message} />
      {bulk.preview && <BulkPreview rows={bulk.preview} />}
      {bulk.result && <BulkResult result={bulk.result} names={bulk.names} />}
    </SectionCard>
  );
}

/**
 * Until the options arrive, `data` is undefined and the list is empty. The id is part of each
 * label, so two categories with the same name can be told apart, and a category 7 without a name
 * reads "- (#7)".
 */
function CategoryTarget({ bulk }: { bulk: BulkTiers }) {
  const t = useT();
  const optionsQuery = useProductOptionsQuery();
  return (
    <CrudSelectField
      label={t('wholesale.categoryLabel')}
      placeholder={t('wholesale.categoryPlaceholder')}
      options={(optionsQuery.data?.categories ?? []).map(({ id, product_category_name: name }) => ({
        value: id,
        label: `${name || '-'} (#${id})`,
      }))}
      optionsQuery={optionsQuery}
      value={bulk.categoryId}
      onChange={(categoryId) => bulk.change({ categoryId })}
    />
  );
}

/**
 * The picker gets the ids already chosen and reports a new choice through `pick`. Removal goes
 * through `change` with a filtered copy of the list. It compares objects, not ids, which works
 * because `product` comes from the same `picked` array that is filtered.
 */
function ProductsTarget({ bulk: { picked, pick, change } }: { bulk: BulkTiers }) {
  const t = useT();
  return (
    <View style={styles.picked}>
      <ProductSearchPicker placeholder={t('wholesale.pickPlaceholder')} pickedIds={picked.map(({ id }) => id)} onSelect={pick} />
      {picked.map((product) => (
        <View key={product.id} style={styles.row}>
          <Txt numberOfLines={1} style={styles.wide}>
            {product.product_name}
          </Txt>
          <IconButton
            icon="x"
            variant="danger"
            size={40}
            label={`${t('wholesale.removeProduct')}: ${product.product_name}`}
            onPress={() => change({ picked: picked.filter((other) => other !== product) })}
          />
        </View>
      ))}
      {picked.length > 0 && <Txt v="small">{t('wholesale.pickedCount', { count: picked.length })}</Txt>}
    </View>
  );
}

/**
 * `wide` serves two rows: it splits the button row evenly, and it lets a product name fill the
 * space left of its remove button. `locked` works on the whole target at once, because the tabs,
 * the category field and the product picker inside it get no `disabled` prop.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1 },
  picked: { gap: 8 },
  target: { gap: 14 },
  /** The result would otherwise appear below a category or products that did not get the tiers. */
  locked: { pointerEvents: 'none' },
});
