import type { NavigatorScreenParams } from '@react-navigation/native';
import type { AddonSelections } from '@/lib/sale/addonRule';
import type { PosCustomer } from '@/pos/data/customerRecord';
import type { OrderCustomer, PosOrder } from '@/pos/data/orderRecord';
import type { PosSaleHandoff } from '@/pos/navigation/nextOrder';
import type { TabParams } from '@/pos/navigation/tabs';

type Id = number | string;
type NoParams = undefined;
type OptionalParams<Params> = Partial<Params> | undefined;
type OrderParams = OptionalParams<{ orders: PosOrder }>;

/** The routes of the till with their parameters. `root/RootStack` contains the pages. */
export type RootStackParams = {
  RootTab: NavigatorScreenParams<TabParams> | undefined;
  ScanOrderPage: NoParams;
  NotLogin: NoParams;
  ProductListPage: OptionalParams<{ category_id: Id; product_name: string }>;
  ProductDetailPage: OptionalParams<{ product_id: Id }>;
  ProductDetailPagePos: NoParams;
  CheckoutCartPage: OptionalParams<{ cart_ids: Id[] }>;
  TransactionDetailPage: OptionalParams<{ sales_id: number; sales_no: string; posSale: PosSaleHandoff }>;
  ShippingLabelPage: OptionalParams<{ html: string; sales_no: string }>;
  ShippingTrackingPage: OptionalParams<{ waybillId: string; trackingId: string; shippingServiceName: string }>;
  ArticleDetailPage: OptionalParams<{ blog_id: Id }>;
  CheckoutProductPage: OptionalParams<{ product_id: Id; product_varian_id: Id; product_addons: AddonSelections }>;
  HowToPayGopayPage: OrderParams;
  HowToPayCashPage: OrderParams;
  HowToPayBankPage: OrderParams;
  HowToPayBankVAPage: OrderParams;
  HowToPayQrisAutoPage: OrderParams;
  HowToPayGopayAutoPage: OrderParams;
  HowToPayQrisStatic: OrderParams;
  CategoryListPage: NoParams;
  SearchPage: OptionalParams<{ valueSearch: string }>;
  MyProfilePage: NoParams;
  ChangePasswordPage: NoParams;
  FaqPage: NoParams;
  InvoiceDetailPage: OptionalParams<{ order: PosOrder; customer: OrderCustomer }>;
  AboutPage: NoParams;
  NotificationPage: NoParams;
  PointsPage: NoParams;
  CouponsPage: OptionalParams<{ isFromCheckout: boolean; totalCart: number }>;
  CouponsPosPage: OptionalParams<{ isFromCheckout: boolean; selectedCustomer: PosCustomer; totalCart: number }>;
  MembershipsPage: NoParams;
  LoginPage: OptionalParams<{ shop_username: string; staff_username: string }>;
  RegisterPage: NoParams;
  SettingPage: NoParams;
  CartPage: NoParams;
  WishlistPage: NoParams;
  AddOrderPosPage: { cart_session: string } & Partial<{
    customer_id: Id | null;
    initialOrderType: string;
    initialTable: { id?: Id; table_number?: Id | null; area?: string | null; capacity?: number | string | null };
    /** The page ignores this parameter. */
    focusSearch: boolean;
  }>;
};

/** The arguments that open a page. They are optional for pages without required parameters. */
export type RouteParams<Page extends keyof RootStackParams> = undefined extends RootStackParams[Page]
  ? [params?: RootStackParams[Page]]
  : [params: RootStackParams[Page]];
