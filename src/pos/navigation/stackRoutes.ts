import type { NavigatorScreenParams } from '@react-navigation/native';
import type { AddonSelections } from '@/lib/sale/addonRule';
import type { PosCustomer } from '@/pos/data/customerRecord';
import type { OrderCustomer, PosOrder } from '@/pos/data/orderRecord';
import type { PosSaleHandoff } from '@/pos/navigation/nextOrder';
import type { TabParams } from '@/pos/navigation/tabs';

type Id = number | string;
/** A page without parameters. */
type Plain = undefined;
/** A page whose parameters are all optional. */
type May<Params> = Partial<Params> | undefined;
type OfOrder = May<{ orders: PosOrder }>;

/** The routes of the till with their parameters. `root/RootStack` contains the pages. */
export type RootStackParams = {
  RootTab: NavigatorScreenParams<TabParams> | undefined;
  ScanOrderPage: Plain;
  NotLogin: Plain;
  ProductListPage: May<{ category_id: Id; product_name: string }>;
  ProductDetailPage: May<{ product_id: Id }>;
  ProductDetailPagePos: Plain;
  CheckoutCartPage: May<{ cart_ids: Id[] }>;
  TransactionDetailPage: May<{ sales_id: number; sales_no: string; posSale: PosSaleHandoff }>;
  ShippingLabelPage: May<{ html: string; sales_no: string }>;
  ShippingTrackingPage: May<{ waybillId: string; trackingId: string; shippingServiceName: string }>;
  ArticleDetailPage: May<{ blog_id: Id }>;
  CheckoutProductPage: May<{ product_id: Id; product_varian_id: Id; product_addons: AddonSelections }>;
  HowToPayGopayPage: OfOrder;
  HowToPayCashPage: OfOrder;
  HowToPayBankPage: OfOrder;
  HowToPayBankVAPage: OfOrder;
  HowToPayQrisAutoPage: OfOrder;
  HowToPayGopayAutoPage: OfOrder;
  HowToPayQrisStatic: OfOrder;
  CategoryListPage: Plain;
  SearchPage: May<{ valueSearch: string }>;
  MyProfilePage: Plain;
  ChangePasswordPage: Plain;
  FaqPage: Plain;
  InvoiceDetailPage: May<{ order: PosOrder; customer: OrderCustomer }>;
  AboutPage: Plain;
  NotificationPage: Plain;
  PointsPage: Plain;
  CouponsPage: May<{ isFromCheckout: boolean; totalCart: number }>;
  CouponsPosPage: May<{ isFromCheckout: boolean; selectedCustomer: PosCustomer; totalCart: number }>;
  MembershipsPage: Plain;
  LoginPage: May<{ shop_username: string; staff_username: string }>;
  RegisterPage: Plain;
  SettingPage: Plain;
  CartPage: Plain;
  WishlistPage: Plain;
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
