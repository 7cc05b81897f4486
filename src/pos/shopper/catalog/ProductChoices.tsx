/*
 * Offers the choices a product has: chips for its variants and, for each addon group, chips or
 * counters. Neither component keeps a selection of its own. The caller owns `imageNo` and
 * `addons`, and each tap goes back to it through the setters, while the rules for addons lie in
 * `clickAddon`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { Txt } from '@/kit/Txt';
import type { AddonGroupLink } from '@/lib/sale/addonRule';
import { type AddonTap, optionsOf } from '@/pos/catalog/addSheet/addonChoices';
import type { Slide } from '@/pos/catalog/addSheet/slides';
import { useMoney } from '@/pos/data/shopFacts';
import { verbatim } from '@/pos/language/current';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { Stepper } from '../Stepper';
import { type AddonSelection, clickAddon, pickOf } from './productChoice';

type VariantProps = { slides: Slide[]; imageNo: number; setImageNo: (imageNo: number) => void };

/**
 * Variants are chosen by slide, and `imageNo` counts from 1. The first slide and those with a
 * variant get a chip, but the number is the position among all slides. With a main picture, a
 * second picture and variant A, the chips are "Standard" and A, and pressing A sets 3.
 */
export function VariantChips({ slides, imageNo, setImageNo }: VariantProps) {
  const shownVariant = slides[imageNo - 1]?.variant ?? null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.variants}>
      {slides.map(
        ({ url, variant }, i) =>
          (i === 0 || variant) && (
            <Chip
              key={i}
              icon={url ? <OrderThumb uri={url} size={22} radius={6} /> : undefined}
              label={variant ? verbatim(variant.product_variant_name ?? '') : 'Standard'}
              active={variant === shownVariant}
              onPress={() => setImageNo(i + 1)}
            />
          ),
      )}
    </ScrollView>
  );
}

type AddonProps = {
  group: AddonGroupLink;
  addons: AddonSelection;
  /**
   * Takes a function of the current selection, so quick taps build on each other instead of on the
   * selection last rendered.
   */
  setAddons: (change: (now: AddonSelection) => AddonSelection) => void;
};

/**
 * `MULTISELECTQTY` groups get one row per option with its price and a stepper; `SELECT` and
 * `MULTISELECT` groups get wrapped chips. In a row, the chip still toggles the option, and the
 * minus button is disabled at 0.
 */
export function AddonOptions({ group, addons, setAddons }: AddonProps) {
  const money = useMoney();
  const { addon_name, addon_type, url } = group.addons ?? {};
  const hasQuantity = addon_type === 'MULTISELECTQTY';
  // A missing or different type gives no options, so only the group's heading appears.
  const options = hasQuantity || addon_type === 'SELECT' || addon_type === 'MULTISELECT' ? optionsOf(group) : [];
  return (
    <View style={styles.group}>
      <View style={styles.row}>
        {!!url && <OrderThumb uri={url} size={28} />}
        <Txt v="bodyBold" style={{ flexShrink: 1 }}>
          {verbatim(addon_name)}
        </Txt>
      </View>
      <View style={hasQuantity ? styles.group : styles.chips}>
        {options.map((option) => {
          const name = option.addon_detail_name ?? '';
          // An option that is not picked counts as 0. `Number` also turns a quantity held as text
          // into a number for the stepper.
          const count = Number(pickOf(addons, group, option)?.qty ?? 0);
          const tap = (tapKind: AddonTap) => setAddons((now) => clickAddon(now, group, option, tapKind));
          const chip = (
            <Chip key={option.id} label={verbatim(name)} active={count > 0} onPress={() => tap('toggle')} style={styles.chip} />
          );
          if (!hasQuantity) return chip;
          return (
            <View key={option.id} style={styles.row}>
              <View style={styles.name}>
                {chip}
                <Txt v="small" style={styles.price}>{`+ ${money(option.price)}`}</Txt>
              </View>
              <Stepper name={name} count={count} min={0} onStep={(by) => tap(by > 0 ? 'more' : 'less')} />
            </View>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  variants: { gap: 8, paddingVertical: 4 },
  group: { gap: 8, paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { maxWidth: '100%' },
  // The price is below the name, because a small phone has no room for the price beside a long name.
  name: { flex: 1, alignItems: 'flex-start', gap: 2 },
  price: { marginLeft: 16 },
});
