/*
 * Builds the till's stack of pages and holds it back until the fonts are ready. `SCREENS` ties
 * each route name to its component, `pageOptions` adds headers and animations that depend on the
 * shop's colours and language, and `RootPage` joins the two into one navigator. `App` is the
 * entry: it shows a skeleton until `useFontsReady` turns true and mounts `RootPage` only then.
 * Some time after sign-in, `RootPage` also loads the pages of a sale in advance and marks sales
 * that were left.
 */
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { late } from '@/kit/late';
import { type PosGlobalState, useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { HomeRoutes } from '@/pos/home/HomeRoutes';
import { ScreenSlot } from '@/pos/kit/ScreenSlot';
import { textInLanguage } from '@/pos/language/textInLanguage';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { translateText } from '@/pos/phrases/translate';
import { StartupSkeleton } from '@/pos/styles/placeholders/CatalogSkeletons';
import { fontsReady, waitForFonts } from '@/pos/theme/fonts';
import { C } from '@/pos/theme/mapping';

type RouteName = keyof RootStackParams;

/**
 * This page and the next are constants because `preloadSale` and `SCREENS` must share the same
 * objects. A second `late` call for the same page would make another component, and preloading the
 * one would not prepare the other.
 */
const AddOrderPosPage = late(async () => (await import('@/pos/checkout/page/AddOrderPosPage')).AddOrderPosPage);
const TransactionDetailPage = late(async () => (await import('@/pos/orders/detail/TransactionDetailPage')).TransactionDetailPage);
export function preloadSale() {
  AddOrderPosPage.preload();
  TransactionDetailPage.preload();
}
const NotLogin = late(async () => (await import('@/pos/navigation/NotLogin')).NotLogin);
const LoginPage = late(async () => (await import('@/pos/signin/LoginPage')).LoginPage);
const CouponsPosPage = late(async () => (await import('@/pos/checkout/coupons/CouponsPosPage')).CouponsPosPage);
const NotificationPage = late(async () => (await import('@/pos/notifications/NotificationPage')).NotificationPage);

/**
 * The `Record` type makes the compiler demand an entry for every route in `RootStackParams`, and
 * the navigator registers exactly these entries. `HomeRoutes` is the one page imported directly;
 * the others go through `late`, with their `import()` inside a function. A route name need not
 * match its component: `ProductDetailPagePos` opens `NoProductPage`, and `InvoiceDetailPage` opens
 * `InvoiceScreenPrintSafe`. Rename a route only together with the code that navigates to it.
 */
const SCREENS: Record<RouteName, ComponentType> = {
  RootTab: HomeRoutes,
  ScanOrderPage: late(async () => (await import('@/pos/orders/list/ScanOrderPage')).ScanOrderPage),
  NotLogin,
  ProductListPage: late(async () => (await import('@/pos/shopper/catalog/ProductListPage')).ProductListPage),
  ProductDetailPage: late(async () => (await import('@/pos/shopper/catalog/ProductDetailPage')).ProductDetailPage),
  ProductDetailPagePos: late(async () => (await import('@/pos/catalog/addSheet/NoProductPage')).NoProductPage),
  CheckoutCartPage: late(async () => (await import('@/pos/shopper/checkout/CheckoutCartPage')).CheckoutCartPage),
  TransactionDetailPage,
  ShippingLabelPage: late(
    async () => (await import('@/pos/orders/shipping/ShippingLabelPagePrintSafe')).ShippingLabelPagePrintSafe,
  ),
  ShippingTrackingPage: late(async () => (await import('@/pos/orders/shipping/ShippingTrackingPage')).ShippingTrackingPage),
  ArticleDetailPage: late(async () => (await import('@/pos/shopper/ArticleDetailPage')).ArticleDetailPage),
  CheckoutProductPage: late(async () => (await import('@/pos/shopper/checkout/CheckoutProductPage')).CheckoutProductPage),
  HowToPayGopayPage: late(async () => (await import('@/pos/payments/InstructionPages')).HowToPayGopayPage),
  HowToPayCashPage: late(async () => (await import('@/pos/payments/InstructionPages')).HowToPayCashPage),
  HowToPayBankPage: late(async () => (await import('@/pos/payments/InstructionPages')).HowToPayBankPage),
  HowToPayBankVAPage: late(async () => (await import('@/pos/payments/InstructionPages')).HowToPayBankVAPage),
  HowToPayQrisAutoPage: late(async () => (await import('@/pos/payments/HowToPayQrisAutoPage')).HowToPayQrisAutoPage),
  HowToPayGopayAutoPage: late(async () => (await import('@/pos/payments/GatewayQrPages')).HowToPayGopayAutoPage),
  HowToPayQrisStatic: late(async () => (await import('@/pos/payments/GatewayQrPages')).HowToPayQrisStatic),
  CategoryListPage: late(async () => (await import('@/pos/shopper/catalog/CategoryListPage')).CategoryListPage),
  SearchPage: late(async () => (await import('@/pos/shopper/catalog/SearchPage')).SearchPage),
  MyProfilePage: late(async () => (await import('@/pos/shopper/account/MyProfilePage')).MyProfilePage),
  ChangePasswordPage: late(async () => (await import('@/pos/shopper/account/ChangePasswordPage')).ChangePasswordPage),
  FaqPage: late(async () => (await import('@/pos/shopper/account/FaqPage')).FaqPage),
  InvoiceDetailPage: late(async () => (await import('@/pos/orders/receipt/InvoiceScreenPrintSafe')).InvoiceScreenPrintSafe),
  AboutPage: late(async () => (await import('@/pos/shopper/account/AboutPage')).AboutPage),
  NotificationPage,
  PointsPage: late(async () => (await import('@/pos/shopper/loyalty/PointsPage')).PointsPage),
  CouponsPage: late(async () => (await import('@/pos/shopper/loyalty/CouponsPage')).CouponsPage),
  CouponsPosPage,
  MembershipsPage: late(async () => (await import('@/pos/shopper/loyalty/MembershipsPage')).MembershipsPage),
  LoginPage,
  RegisterPage: late(async () => (await import('@/pos/shopper/account/RegisterPage')).RegisterPage),
  SettingPage: late(async () => (await import('@/pos/settings/SettingsStackPage')).SettingsStackPage),
  CartPage: late(async () => (await import('@/pos/shopper/checkout/CartPage')).CartPage),
  WishlistPage: late(async () => (await import('@/pos/shopper/catalog/WishlistPage')).WishlistPage),
  AddOrderPosPage,
};

/** The options of some pages. Other pages have no header and slide in from the right. */
function pageOptions({ color, grey_color, language }: PosGlobalState): Partial<Record<RouteName, NativeStackNavigationOptions>> {
  // The default text colour is worked out at each call, not once when the module loads, so it is
  // read again whenever the options are rebuilt.
  const header = (title: string, backgroundColor: string, textColor = C('black', 'fg')): NativeStackNavigationOptions => ({
    headerShown: true,
    title: translateText(title, language),
    headerTitleAlign: 'center',
    headerStyle: { backgroundColor },
    headerTintColor: textColor,
  });
  // These options override the navigator's `screenOptions` field by field. A page with only an
  // `animation` therefore stays without a header, and a page with a header still slides in from
  // the right.
  return {
    ScanOrderPage: { animation: 'fade_from_bottom' },
    AddOrderPosPage: { animation: 'fade_from_bottom' },
    LoginPage: { animation: 'fade' },
    PointsPage: header('Points', color.secondary),
    CouponsPage: header('Coupons', color.primary, color.basic),
    // The till's phrases translate "Memberships" as the customers' passes, but this page shows the member levels.
    MembershipsPage: header(textInLanguage({ id: 'Level Member', en: 'Memberships' }), C(grey_color)),
    RegisterPage: header('', color.secondary),
    SettingPage: { headerShown: true, title: translateText('Settings', language) },
  };
}

/**
 * Created once, outside the component. A new navigator at each render would be a new component
 * type, and React would remount all pages and lose their state.
 */
const Stack = createNativeStackNavigator<RootStackParams>();

/** All pages of the till. The first page has the tabs, or the sign-in if nobody is signed in. */
export function RootPage() {
  // Takes the whole state, so any change to it renders this again. That is how a new language or
  // shop colour reaches the titles and headers.
  const look = useGlobalStore(({ state }) => state);
  // An empty token counts as signed out, the same as a missing one.
  const signedIn = useUserStore(({ user }) => !!user.token);
  const options = pageOptions(look);
  useEffect(() => {
    const prepare = async () => {
      // Loads the pages of a sale early, so that the first customer does not wait for them.
      preloadSale();
      // Comes after the preloading has been started, so a failure here does not keep the pages of
      // a sale from loading.
      const { markLeftSales } = await import('@/pos/orderKit/leftWork');
      await markLeftSales();
    };
    // The delay of 2 seconds leaves the first moments after sign-in to the page on screen. Signing
    // out or unmounting within that time cancels the work, but once `prepare` has begun it runs
    // on. Its errors are dropped, because the till works without this head start. Without a
    // sign-in the timer is undefined, which `clearTimeout` accepts.
    const timer = signedIn ? setTimeout(() => prepare().catch(() => {}), 2000) : undefined;
    return () => clearTimeout(timer);
  }, [signedIn]);
  // The navigator reads `initialRouteName` only when it first builds its state, so a later change
  // of `signedIn` does not move the user by itself. `Page` handles that with a new key on the
  // container, which mounts everything again. An `initialState` given to the container takes
  // precedence over this name. In the layout below, `AddOrderPosPage` is the one page whose slot
  // is told that it holds a sale.
  return (
    <View style={[styles.fill, { backgroundColor: look.color.dark }]}>
      <Stack.Navigator
        initialRouteName={signedIn ? 'RootTab' : 'LoginPage'}
        screenOptions={{ headerShown: false, animation: 'ios_from_right' }}
        // The tabs need no `ScreenSlot` here, because each tab has its own.
        screenLayout={({ route, children }) =>
          route.name === 'RootTab' ? children : <ScreenSlot holdsSale={route.name === 'AddOrderPosPage'}>{children}</ScreenSlot>
        }
      >
        {(Object.keys(SCREENS) as RouteName[]).map((name) => (
          <Stack.Screen key={name} name={name} component={SCREENS[name]} options={options[name]} />
        ))}
      </Stack.Navigator>
    </View>
  );
}

/** False while the till waits for the theme's font. */
export function useFontsReady(): boolean {
  // Fonts that are already loaded make the first render ready, so no skeleton flashes up and the
  // effect has nothing to wait for.
  const [ready, setReady] = useState(fontsReady);
  useEffect(() => {
    if (ready) return;
    // The wait can outlast the component. The flag then stops the late answer from setting state
    // after the unmount.
    let isMounted = true;
    // `Page` and `App` each call this hook and keep their own state. Both depend on this promise
    // resolving even when a font never arrives; otherwise the splash and the skeleton would stay.
    waitForFonts().then(() => isMounted && setReady(true));
    return () => {
      isMounted = false;
    };
  }, [ready]);
  return ready;
}

/**
 * `RootPage` is not mounted during the wait, so its navigator and the timer for the sale pages
 * start only once the fonts are ready.
 */
export const App = () => (useFontsReady() ? <RootPage /> : <StartupSkeleton />);

const styles = StyleSheet.create({ fill: { flex: 1 } });
