/*
 * Shows the filter and sort controls for a list of reviews. The component holds no choices of its
 * own: it draws what the parent passes in and reports each edit through onChange, so a control
 * changes only after the parent has stored the edit. Date checks, the filter count and the sort
 * options come from inboxFilters.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { ProductSearchPicker } from '@/features/catalogue/products/ProductSearchPicker';
import { Card } from '@/kit/Card';
import { Chip } from '@/kit/Chip';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { DayField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Wrap } from '@/ui/Wrap';
import '@/texts/storefront/reviews';
import { countActiveFilters, type FilterValues, hasInvalidDay, NO_CHOICES, SORTS } from './inboxFilters';
import { SmallButton } from './ReviewContent';

/**
 * Each name is used twice: as the field in FilterValues and as the end of the translation key. A
 * new flag needs both.
 */
const FLAGS = ['withPhotos', 'noReply', 'pinned'] as const;

export function ReviewFilters({
  choices,
  onChange,
}: {
  choices: FilterValues;
  /**
   * Gets only the changed fields, which the parent has to merge into the current choices. The
   * clear button passes NO_CHOICES.
   */
  onChange: (changes: Partial<FilterValues>) => void;
}) {
  const t = useT();
  const { color } = useUi();
  const { ratings, product } = choices;
  // Builds a new array and leaves the parent's untouched, since sort changes an array in place and
  // here works on the copy. With [2, 5], pressing 3 gives [2, 3, 5], and pressing 5 gives [2]. The
  // default sort compares numbers as text, which is fine for the single digits 1 to 5.
  const toggle = (stars: number) =>
    onChange({ ratings: ratings.includes(stars) ? ratings.filter((other) => other !== stars) : [...ratings, stars].sort() });

  return (
    <Card style={styles.card}>
      <CrudField label={t('reviews.filter.rating')}>
        <View style={styles.stars}>
          {[5, 4, 3, 2, 1].map((stars) => (
            <Chip
              key={stars}
              role="checkbox"
              label={`${stars} ★`}
              active={ratings.includes(stars)}
              onPress={() => toggle(stars)}
              style={styles.star}
            />
          ))}
        </View>
      </CrudField>
      <Wrap>
        {FLAGS.map((flag) => (
          <Chip
            key={flag}
            role="checkbox"
            label={t(`reviews.filter.${flag}`)}
            active={choices[flag]}
            onPress={() => onChange({ [flag]: !choices[flag] })}
          />
        ))}
      </Wrap>
      <CrudField label={t('reviews.filter.product')}>
        <ProductSearchPicker
          pickedIds={product ? [product.id] : []}
          onSelect={({ id, product_name }) => onChange({ product: { id, name: product_name } })}
        />
      </CrudField>
      <FieldRow>
        <DayField label={t('reviews.filter.dateFrom')} value={choices.from} onChange={(from) => onChange({ from })} />
        <DayField label={t('reviews.filter.dateTo')} value={choices.to} onChange={(to) => onChange({ to })} />
      </FieldRow>
      {hasInvalidDay(choices) && (
        <Txt v="small" color={color.danger}>
          {t('reviews.filter.dateInvalid')}
        </Txt>
      )}
      <CrudField label={t('reviews.filter.sort')}>
        <ChipTabs
          options={Object.entries(SORTS).map(([key, label]) => ({ key, label: t(label) }))}
          value={choices.sort}
          onChange={(sort) => onChange({ sort })}
        />
      </CrudField>
      {countActiveFilters(choices) > 0 && <SmallButton label={t('reviews.filter.clear')} onPress={() => onChange(NO_CHOICES)} />}
    </Card>
  );
}

/**
 * The five star chips share the row equally up to 72 wide. Their side padding is removed so that
 * the label fits on narrow screens.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  stars: { flexDirection: 'row', gap: 8 },
  star: { flex: 1, maxWidth: 72, justifyContent: 'center', paddingHorizontal: 0 },
});
