import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { type AddonSelections, getAddonRule, validateAddonSelection } from '@/lib/sale/addonRule';
import { useGlobalStore } from '@/pos/data/globalState';
import { useShopLabel } from '@/pos/data/shopModules';
import { hasAddons } from '@/pos/goods/saleRules';
import { getPosAddToCartLabel, isBookingShopType } from '@/pos/goods/shopTypeRules';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { isPassProduct } from '@/pos/passes/passRules';
import { finishPosPerformanceTrace, startPosPerformanceTrace } from '../performanceTraces';
import { AddonGroups } from './AddonGroups';
import { type AddContext, createSheetAdd, showBlocked } from './addToCart';
import { BookingScheduleSheet } from './BookingScheduleSheet';
import { PassLineOptions } from './PassLineOptions';
import { PriceCard } from './PriceCard';
import { ProductDescription } from './ProductDescription';
import { SheetCard } from './SheetCard';
import { Slider } from './Slider';
import { ensureAddonRulesMet } from './sheetChecks';
import { useBookingSchedule } from './useBookingSchedule';
import { usePlaces } from './usePlaces';
import { useProductChoices } from './useProductChoices';
import { useStages } from './useStages';
import { VariantMatrixPicker } from './VariantMatrixPicker';
import { VariantTiles } from './VariantTiles';

const WIDE_FROM = 900;
/** The assumed time until the keyboard has opened and the window has its new size. */
const KEYBOARD_MS = 250;

const hasOptions = (product: PosCatalogProduct) => !!product.product_variants?.length || hasAddons(product);

type Props = Omit<AddContext, 'passWord'> & {
  selectedProduct: PosCatalogProduct;
  showProductDetailImage: boolean;
  visible: boolean;
  onClose: () => void;
};

/** The sheet in which the cashier chooses the options of a product before it is added to the order. */
export function ProductDetailPagePos({ selectedProduct, showProductDetailImage, visible, onClose, ...context }: Props) {
  const [product] = useState(selectedProduct);
  const { color, tabular } = useUi();
  const { width, height } = useWindowDimensions();
  const { shop_type, shop_currency } = useGlobalStore(({ state }) => state);
  const narrow = width < WIDE_FROM;
  const passWord = useShopLabel('pass_label');
  const isPass = isPassProduct(product);
  const isBooking = isBookingShopType(shop_type) && !isPass;
  const withOptions = hasOptions(product);
  // If there are two columns, the sheet does not scroll: each column scrolls separately.
  const twoColumns = !narrow && withOptions;
  const groups = product.product_addons ?? [];

  const traceId = context.modalPerfTraceId;
  useLayoutEffect(() => {
    if (!visible) return;
    startPosPerformanceTrace(traceId, { product_id: product.id });
    return () => void finishPosPerformanceTrace(traceId, 'closed');
  }, [visible, traceId, product.id]);

  const stages = useStages(product, traceId, showProductDetailImage);
  const { chosen, price, gallery, ...choices } = useProductChoices(product);
  const schedule = useBookingSchedule(product, isBooking && stages.commerce);
  /** The element that scrolls the options: the sheet, or the right column. */
  const scrollView = useRef<ScrollView>(null);
  const places = usePlaces(scrollView);
  const [fetchCreateCartPos] = useState(createSheetAdd);
  const unmetRule = ensureAddonRulesMet(chosen);

  // Scroll only after the description is rendered. Before that, the sheet may be too short.
  const autoScrollToOptions = withOptions && !isPass && stages.info;
  useEffect(() => {
    if (autoScrollToOptions) places.scrollTo('options');
  }, [autoScrollToOptions, places]);

  function scrollToUnmet(addons: AddonSelections, from = 0) {
    const index = validateAddonSelection(groups, addons).groups.findIndex(({ ok }, i) => i >= from && !ok);
    if (index >= 0) places.scrollTo(index);
  }

  async function add() {
    const onAdded: AddContext['onAdded'] = (result) => {
      schedule.close();
      context.onAdded(result);
    };
    const booking = isBooking ? schedule : undefined;
    const { failed } = await fetchCreateCartPos({ ...chosen, booking }, { ...context, passWord, onAdded });
    // Check the day again, because another customer may have booked the last place.
    if (failed) booking?.check();
  }

  function handleBookingAddToCart() {
    // Ignore taps on a sheet that is closing.
    if (!visible) return;
    if (unmetRule) {
      scrollToUnmet(chosen.addons);
      showBlocked(unmetRule);
    } else if (isBooking) schedule.open();
    else add();
  }

  const priceCard = (
    <PriceCard
      product={product}
      variant={chosen.variant}
      addonAmount={choices.addonAmount}
      size={withOptions ? 22 : narrow ? 26 : 30}
      withThumbnail={withOptions && stages.image}
    />
  );
  const passBlock = isPass && (
    <View ref={places.ref('pass')} collapsable={false}>
      <PassLineOptions
        product={product}
        {...chosen.pass}
        onStartDate={(startDate) => choices.changePass({ startDate })}
        onHolder={(holder) => choices.changePass({ holder })}
        onHolderFocus={() => places.scrollTo('pass', KEYBOARD_MS)}
        onToggleJoiningFee={() => choices.changePass({ joiningFeeOn: !chosen.pass.joiningFeeOn })}
      />
    </View>
  );
  const variants = choices.isMatrix ? (
    <VariantMatrixPicker
      product={product}
      selection={chosen.selection}
      selectedVariant={chosen.variant}
      onSelect={(axisId, valueId) => {
        choices.chooseValue(axisId, valueId);
        scrollToUnmet(chosen.addons);
      }}
    />
  ) : (
    <VariantTiles
      product={product}
      chosen={chosen.variant}
      narrow={narrow}
      withPictures={stages.image}
      onChoose={(variant) => {
        choices.chooseVariant(variant);
        scrollToUnmet(chosen.addons);
      }}
    />
  );
  const optionsBlock = withOptions && (
    <View ref={places.ref('options')} collapsable={false} style={styles.cards}>
      {!stages.commerce && (
        <SheetCard>
          <Txt v="muted">Loading options...</Txt>
        </SheetCard>
      )}
      {stages.commerce && !!product.product_variants?.length && variants}
      {stages.commerce && groups.length > 0 && (
        <AddonGroups
          groups={groups}
          addons={chosen.addons}
          withPictures={stages.image}
          groupRef={places.ref}
          onChange={(addons, index) => {
            choices.setAddons(addons);
            if (getAddonRule(groups[index]).type === 'SELECT') scrollToUnmet(addons, index + 1);
          }}
        />
      )}
    </View>
  );
  const galleryCard = stages.image && gallery.slides.length > 0 && (
    <SheetCard>
      <View style={[styles.gallery, { maxWidth: narrow ? 240 : withOptions ? undefined : 280 }]}>
        <Slider {...gallery} name={verbatim(product.product_name ?? '')} onPrimaryImageLoaded={stages.handlePrimaryImageLoaded} />
      </View>
    </SheetCard>
  );
  const description = stages.info && <ProductDescription product={product} />;
  const choicesFirst = withOptions || isPass;

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={verbatim(product.product_name) || '-'}
      headerRight={
        <Txt v="heading" color={color.accent} style={[tabular, styles.price]}>
          {money(shop_currency, price)}
        </Txt>
      }
      maxWidth={twoColumns ? 920 : 560}
      scroll={!twoColumns}
      scrollRef={scrollView}
      footer={
        <View style={styles.footer}>
          {unmetRule && (
            <Txt v="smallBold" color={color.danger} style={CENTER_TEXT}>
              {unmetRule.text}
            </Txt>
          )}
          <Button label={getPosAddToCartLabel(shop_type)} size="lg" block onPress={handleBookingAddToCart} />
        </View>
      }
    >
      {twoColumns ? (
        <View style={[styles.columns, { height }]}>
          <ScrollView {...SCROLL_PROPS} tabIndex={0} style={styles.left} contentContainerStyle={[styles.cards, styles.inColumn]}>
            {galleryCard}
            {description}
          </ScrollView>
          <ScrollView {...SCROLL_PROPS} ref={scrollView} style={styles.right}>
            <View ref={places.column} collapsable={false} style={[styles.cards, styles.inColumn]}>
              {priceCard}
              {passBlock}
              {optionsBlock}
            </View>
          </ScrollView>
        </View>
      ) : (
        // The cards appear one after the other. The minimum height keeps the button in its place.
        <View ref={places.column} collapsable={false} style={[styles.cards, { minHeight: height * 0.86 - 156 }]}>
          {!choicesFirst && galleryCard}
          {priceCard}
          {passBlock}
          {optionsBlock}
          {choicesFirst && galleryCard}
          {description}
        </View>
      )}
      {isBooking && <BookingScheduleSheet schedule={schedule} onConfirm={add} />}
    </Sheet>
  );
}

const SCROLL_PROPS = { nestedScrollEnabled: true, keyboardShouldPersistTaps: 'handled' } as const;

const styles = StyleSheet.create({
  cards: { gap: 12 },
  columns: { flexShrink: 1, flexDirection: 'row', marginHorizontal: -6 },
  left: { flex: 0.85 },
  right: { flex: 1.15 },
  // Leaves space for the shadows of the cards, which the scroll view would cut off.
  inColumn: { padding: 6 },
  gallery: { width: '100%', alignSelf: 'center' },
  price: { marginLeft: 8, marginRight: 4 },
  footer: { gap: 6 },
});
