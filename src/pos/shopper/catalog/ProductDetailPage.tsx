/*
 * Shows one product with its pictures, price, choices and details, and lets a signed-in shopper
 * buy it or put it in the cart. The outer component loads the product by the route's id; the inner
 * one starts once there is a product and holds the choices. The slide number selects both picture
 * and variant, and together with the addons it determines the total in the bottom bar. The same
 * variant and addons go to the cart request or to the checkout page.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { ForeignHtml } from '@/kit/ForeignHtml';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider, KeyValue } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { Slider } from '@/pos/catalog/addSheet/Slider';
import { Section } from '@/pos/checkout/Section';
import { useMoney } from '@/pos/data/shopFacts';
import { useShopperProfile, useShopperToken } from '@/pos/data/shopperSession';
import { verbatim } from '@/pos/language/current';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { fullScreenOverlayProps } from '@/pos/ui/Loader';
import { addonTotal, sellingPrice } from '../checkout/lineAmounts';
import { TotalBar } from '../checkout/TotalBar';
import { LoadFailure, ShopperPage } from '../ShopperPage';
import { useOpenCategory } from './CategoryTile';
import { AddonOptions, VariantChips } from './ProductChoices';
import { FormerPrice } from './ProductItem';
import { choiceSlides, startingAddons } from './productChoice';
import { useProduct, type WebProduct } from './publicCatalog';
import { SearchBasic } from './SearchBasic';
import { CartButton, TopBar } from './TopBar';
import { useAddToCart } from './useAddToCart';

export function ProductDetailPage() {
  // Without route parameters the id falls back to 0.
  const { product_id = 0 } = useRoute<RouteProp<RootStackParams, 'ProductDetailPage'>>().params ?? {};
  const { data, loading, load } = useProduct(product_id);
  // The `key` remounts the page for a different product, so slide, addons and scroll state start
  // afresh. Without it, choices made for one product would stay selected for the next.
  if (data?.id) return <ProductDetail key={data.id} product={data} />;
  // Getting here without loading means that no product with an id has arrived, whatever the cause.
  // This is treated as a failed load, and the notice offers to try again.
  return (
    <ShopperPage header={<Header scrolled={false} />} busy={loading}>
      <LoadFailure list={{ failed: !loading, load }} />
    </ShopperPage>
  );
}

function ProductDetail({ product }: { product: WebProduct }) {
  const { color } = useUi();
  const money = useMoney();
  const push = usePushPage();
  const signedIn = !!useShopperToken();
  // Stores only whether the page has moved more than 45 down, not the offset, so the value changes
  // just when that mark is crossed. It switches the contents of the header.
  const [scrolled, setScrolled] = useState(false);
  // Counts from 1, so the slide is found at `imageNo - 1`. Swiping the pictures and pressing a
  // variant chip set this same number, which keeps them in step.
  const [imageNo, setImageNo] = useState(1);
  // Passed as a function, so that the starting choice is worked out on mount only and later
  // renders keep the shopper's picks.
  const [addons, setAddons] = useState(() => startingAddons(product));
  const { adding, added, fetchCreateCart } = useAddToCart();

  const slides = useMemo(() => choiceSlides(product), [product]);
  const variant = slides[imageNo - 1]?.variant;
  // 0 stands for "no variant" in both the cart request and the checkout parameters.
  const variantId = variant?.id ?? 0;
  // A variant's price replaces the product's price rather than adding to it; `sellingPrice`
  // applies only when no variant is chosen. A price that is not a number counts as 0. A variant at
  // "15000" with addons worth 2000 gives a total of 17000.
  const unitPrice = variant ? Number(variant.price) || 0 : sellingPrice(product);
  const total = unitPrice + addonTotal(addons);
  // Null, an empty text, 0 and "0" all mean no discount. With one, the heading shows the unit
  // price without addons, next to the former price, while the bar at the bottom includes the
  // addons.
  const discounted = !!Number(product.discount_price);
  // Hands the choices straight to checkout as route parameters, without going through the cart.
  const buy = () => push('CheckoutProductPage', { product_id: product.id, product_varian_id: variantId, product_addons: addons });

  // Without a shopper token there is neither total nor buying, only the ways to sign in or
  // register.
  const actions = signedIn ? (
    <TotalBar total={total}>
      <Button size="lg" label="Buy" onPress={buy} />
      <Button size="lg" variant="surface" label="+ Cart" onPress={() => fetchCreateCart(product.id, variantId, addons)} />
    </TotalBar>
  ) : (
    <View style={styles.row}>
      <Button size="lg" variant="surface" label="Login" onPress={() => push('LoginPage')} style={styles.grow} />
      <Button size="lg" label="Register" onPress={() => push('RegisterPage')} style={styles.grow} />
    </View>
  );

  return (
    <View style={styles.grow}>
      <ShopperPage
        header={<Header scrolled={scrolled} />}
        actions={actions}
        busy={adding}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 45)}
      >
        {slides.some(({ url }) => url) && (
          <Slider slides={slides} name={verbatim(product.product_name ?? '')} imageNo={imageNo} setImageNo={setImageNo} />
        )}
        <Section title={verbatim(product.product_name ?? '')} right={signedIn && <WishlistHeart product={product} />}>
          <Txt v="title" color={discounted ? color.accent : undefined}>
            {money(discounted ? unitPrice : total)}
          </Txt>
          {discounted && <FormerPrice product={product} />}
          {!!product.description && (
            <>
              <Divider />
              <ForeignHtml html={product.description} />
            </>
          )}
        </Section>
        {!!product.product_variants?.length && (
          <Section title="Varian">
            <VariantChips slides={slides} imageNo={imageNo} setImageNo={setImageNo} />
          </Section>
        )}
        {!!product.product_addons?.length && (
          <Section title="Addon">
            {product.product_addons.map((group, i) => (
              <AddonOptions key={i} group={group} addons={addons} setAddons={setAddons} />
            ))}
          </Section>
        )}
        <Details product={product} />
      </ShopperPage>
      {added && <AddedChart />}
    </View>
  );
}

/**
 * At the top of the page, a button leads to the search page. Once scrolled, the bar contains the
 * search field itself, so the wishlist button takes the search button's place.
 */
function Header({ scrolled }: { scrolled: boolean }) {
  const push = usePushPage();
  const right = (
    <>
      {scrolled ? (
        <IconButton icon="heart" label="Wishlist" onPress={() => push('WishlistPage')} />
      ) : (
        <IconButton icon="search" label="Search" onPress={() => push('SearchPage')} />
      )}
      <CartButton />
    </>
  );
  return <TopBar right={right}>{scrolled && <SearchBasic />}</TopBar>;
}

function WishlistHeart({ product }: { product: WebProduct }) {
  const { color } = useUi();
  const { id } = useShopperProfile();
  // Ids are compared as text, so 7 and "7" match. The check for `id` comes first, because a
  // missing one would turn into the text "undefined" and could match an entry that also lacks its
  // customer. The heart only displays this state and cannot be pressed.
  const wished = !!id && !!product.wishlist?.some(({ customer_id }) => String(customer_id) === String(id));
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={wished ? 'In your wishlist' : 'Not in your wishlist'}>
      <Icon name="heart" size={22} color={wished ? color.danger : color.faint} />
    </View>
  );
}

/**
 * `??` keeps a stock of 0 visible, while `||` also replaces an empty SKU or note with a dash. A
 * weight of "250" reads "250 gram", and a missing or unreadable one "0 gram". The category row can
 * be pressed only if the product has a category.
 */
function Details({ product: { product_categories: category, stock, sku, weight, notes } }: { product: WebProduct }) {
  const { color } = useUi();
  const open = useOpenCategory();
  return (
    <Section title="Detail">
      <View>
        <Tap
          accessibilityLabel={verbatim(category?.product_category_name) ?? 'Category'}
          disabled={!category}
          onPress={() => category?.id && open(category.id)}
        >
          <KeyValue label="Category" value={verbatim(category?.product_category_name) ?? '-'} valueColor={color.accent} />
        </Tap>
        <KeyValue label="Stock" value={stock ?? '-'} />
        <KeyValue label="SKU" value={sku || '-'} />
        <KeyValue label="Weight" value={`${Number(weight) || 0} gram`} />
        <KeyValue label="Notes" value={verbatim(notes) || '-'} />
      </View>
    </Section>
  );
}

/**
 * Covers the dimmed page with a confirmation for as long as `added` from `useAddToCart` is true.
 * It has no button or timer of its own. The polite live region lets a screen reader announce the
 * message without a change of focus.
 */
function AddedChart() {
  const { color, radius } = useUi();
  return (
    <View style={styles.dimmed}>
      <View
        accessibilityLiveRegion="polite"
        style={[styles.added, { backgroundColor: color.primary, borderRadius: radius.card }]}
      >
        <Icon name="check-circle" size={40} color={color.onPrimary} />
        <Txt v="bodyBold" color={color.onPrimary}>
          Added to Cart Successfully
        </Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  row: { flexDirection: 'row', gap: 10 },
  dimmed: {
    ...fullScreenOverlayProps,
    zIndex: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(43, 43, 43, 0.3)',
  },
  added: { alignItems: 'center', gap: 10, padding: 24 },
});
