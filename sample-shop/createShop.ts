import { accounts } from './domains/accounts';
import { bills } from './domains/bills';
import { bookedPlaces } from './domains/bookedPlaces';
import { bookingSessions } from './domains/bookingSessions';
import { branches } from './domains/branches';
import { broadcasts } from './domains/broadcasts';
import { bundles } from './domains/bundles';
import { cart } from './domains/cart';
import { catalog } from './domains/catalog';
import { checkin } from './domains/checkin';
import { checkout } from './domains/checkout';
import { clientErrors } from './domains/clientErrors';
import { commission } from './domains/commission';
import { content } from './domains/content';
import { counts } from './domains/counts';
import { credit } from './domains/credit';
import { creditInvoices } from './domains/creditInvoices';
import { creditReports } from './domains/creditReports';
import { crossSell } from './domains/crossSell';
import { customers } from './domains/customers';
import { example } from './domains/example';
import { expenses } from './domains/expenses';
import { guests } from './domains/guests';
import { ingredients } from './domains/ingredients';
import { ingredientUsage } from './domains/ingredientUsage';
import { kitchen } from './domains/kitchen';
import { kitchenStations } from './domains/kitchenStations';
import { labels } from './domains/labels';
import { marketplaceExport } from './domains/marketplaceExport';
import { media } from './domains/media';
import { notificationSettings } from './domains/notificationSettings';
import { notifications } from './domains/notifications';
import { onboarding } from './domains/onboarding';
import { orderBook } from './domains/orderBook';
import { passes } from './domains/passes';
import { passRedeem } from './domains/passRedeem';
import { passSales } from './domains/passSales';
import { paymentGateway } from './domains/paymentGateway';
import { places } from './domains/places';
import { pricing } from './domains/pricing';
import { products } from './domains/products';
import { purchasing } from './domains/purchasing';
import { recipes } from './domains/recipes';
import { recovery } from './domains/recovery';
import { refunds } from './domains/refunds';
import { reports } from './domains/reports';
import { sales } from './domains/sales';
import { session } from './domains/session';
import { shipments } from './domains/shipments';
import { shopProfile } from './domains/shopProfile';
import { stock } from './domains/stock';
import { stockAdjustments } from './domains/stockAdjustments';
import { stockRecords } from './domains/stockRecords';
import { tables } from './domains/tables';
import { taxonomy } from './domains/taxonomy';
import { till } from './domains/till';
import { tillCatalog } from './domains/tillCatalog';
import { tillCheckout } from './domains/tillCheckout';
import { tillCoupons } from './domains/tillCoupons';
import { tillDevices } from './domains/tillDevices';
import { tillOrders } from './domains/tillOrders';
import { tillSignIn } from './domains/tillSignIn';
import { transfers } from './domains/transfers';
import { variantMatrix } from './domains/variantMatrix';
import { wholesale } from './domains/wholesale';
import { type Domain, Shop } from './shop';

/** In this order: a path that is answered twice belongs to the first who asked for it. */
const domains: Domain[] = [
  session,
  accounts,
  recovery,
  clientErrors,
  places,
  shopProfile,
  branches,
  notifications,
  media,
  content,
  broadcasts,
  catalog,
  taxonomy,
  products,
  variantMatrix,
  marketplaceExport,
  tillCatalog,
  labels,
  bundles,
  crossSell,
  customers,
  pricing,
  wholesale,
  checkout,
  expenses,
  sales,
  refunds,
  stock,
  stockAdjustments,
  stockRecords,
  counts,
  transfers,
  purchasing,
  reports,
  till,
  tillDevices,
  tillSignIn,
  commission,
  cart,
  tillCheckout,
  tillCoupons,
  tillOrders,
  orderBook,
  paymentGateway,
  shipments,
  bookedPlaces,
  bookingSessions,
  passes,
  passSales,
  passRedeem,
  checkin,
  credit,
  creditInvoices,
  creditReports,
  tables,
  bills,
  kitchenStations,
  kitchen,
  guests,
  ingredients,
  recipes,
  ingredientUsage,
  notificationSettings,
  onboarding,
  example,
];

export function createShop(log?: (line: string) => void): Shop {
  const shop = new Shop(log);
  for (const domain of domains) domain(shop);
  return shop;
}
