import { accounts } from './domains/accounts';
import { aiChat } from './domains/assistant/chat';
import { aiSettings } from './domains/assistant/settings';
import { aiWallet } from './domains/assistant/wallet';
import { bills } from './domains/bills';
import { bookedPlaces } from './domains/bookedPlaces';
import { bookingSessions } from './domains/bookingSessions';
import { bookings } from './domains/bookings/bookings';
import { rentals } from './domains/bookings/rentals';
import { bookingSetup } from './domains/bookings/setup';
import { branches } from './domains/branches';
import { broadcasts } from './domains/broadcasts';
import { bundles } from './domains/bundles';
import { cart } from './domains/cart';
import { catalog } from './domains/catalog';
import { checkin } from './domains/checkin';
import { checkout } from './domains/checkout';
import { clientErrors } from './domains/clientErrors';
import { counts } from './domains/counts';
import { credit } from './domains/credit';
import { creditInvoices } from './domains/creditInvoices';
import { creditReports } from './domains/creditReports';
import { crossSell } from './domains/crossSell';
import { loyalty } from './domains/customers/loyalty';
import { customers } from './domains/customers/records';
import { referrals } from './domains/customers/referrals';
import { segments } from './domains/customers/segments';
import { example } from './domains/example';
import { expenses } from './domains/expenses';
import { guests } from './domains/guests';
import { ingredients } from './domains/ingredients';
import { ingredientUsage } from './domains/ingredientUsage';
import { kitchen } from './domains/kitchen';
import { kitchenReport } from './domains/kitchenReport';
import { kitchenStations } from './domains/kitchenStations';
import { labels } from './domains/labels';
import { automations } from './domains/marketing/automations';
import { campaigns } from './domains/marketing/campaigns';
import { copyWriter } from './domains/marketing/copyWriter';
import { coupons } from './domains/marketing/coupons';
import { flashSales } from './domains/marketing/flashSales';
import { posts } from './domains/marketing/posts';
import { promotionSamples } from './domains/marketing/promotionSamples';
import { waBroadcasts } from './domains/marketing/waBroadcasts';
import { sellerDocuments } from './domains/marketplace/documents';
import { moderation } from './domains/marketplace/moderation';
import { payoutSamples } from './domains/marketplace/payoutSamples';
import { reportSamples } from './domains/marketplace/reportSamples';
import { sellerSamples } from './domains/marketplace/sellerSamples';
import { sellers } from './domains/marketplace/sellers';
import { shopReports } from './domains/marketplace/shopReports';
import { withdrawals } from './domains/marketplace/withdrawals';
import { marketplaceExport } from './domains/marketplaceExport';
import { media } from './domains/media';
import { passActions } from './domains/members/actions';
import { checkinLog } from './domains/members/checkinLog';
import { passLists } from './domains/members/lists';
import { passRenewals } from './domains/members/renewals';
import { bankAccounts } from './domains/money/bankAccounts';
import { fixedAssets } from './domains/money/fixedAssets';
import { gatewayAccounts } from './domains/money/gatewayAccounts';
import { paymentSettings } from './domains/money/paymentSettings';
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
import { accessTokens } from './domains/settings/accessTokens';
import { activityLog } from './domains/settings/activityLog';
import { shopModules } from './domains/settings/modules';
import { ownAccount } from './domains/settings/ownAccount';
import { security } from './domains/settings/security';
import { toolServer } from './domains/settings/toolServer';
import { webhooks } from './domains/settings/webhooks';
import { shipments } from './domains/shipments';
import { shopProfile } from './domains/shopProfile';
import { shopperAccounts } from './domains/shopper/account';
import { shopperRewards } from './domains/shopper/rewards';
import { webStore } from './domains/shopper/webStore';
import { stock } from './domains/stock';
import { stockAdjustments } from './domains/stockAdjustments';
import { stockRecords } from './domains/stockRecords';
import { storefrontAnalytics } from './domains/storefront/analytics';
import { articles } from './domains/storefront/articles';
import { couriers } from './domains/storefront/couriers';
import { customDomains } from './domains/storefront/customDomains';
import { publicPages } from './domains/storefront/publicPages';
import { reviews } from './domains/storefront/reviews';
import { shopperCarts } from './domains/storefront/shopperCarts';
import { tables } from './domains/tables';
import { taxonomy } from './domains/taxonomy';
import { commissionReport } from './domains/team/commissionReport';
import { commissionRules } from './domains/team/commissionRules';
import { deviceList } from './domains/team/deviceList';
import { staffPins } from './domains/team/staffPins';
import { staffs } from './domains/team/staffs';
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
  // Before all that it is to write down.
  activityLog,
  security,
  accounts,
  recovery,
  clientErrors,
  places,
  shopProfile,
  shopModules,
  accessTokens,
  ownAccount,
  branches,
  notifications,
  media,
  broadcasts,
  catalog,
  taxonomy,
  moderation,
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
  staffs,
  staffPins,
  deviceList,
  commissionRules,
  commissionReport,
  cart,
  tillCheckout,
  tillCoupons,
  tillOrders,
  orderBook,
  paymentGateway,
  shipments,
  bookedPlaces,
  bookingSessions,
  bookingSetup,
  passes,
  bookings,
  rentals,
  passSales,
  passRedeem,
  passLists,
  passActions,
  passRenewals,
  checkin,
  checkinLog,
  credit,
  creditInvoices,
  creditReports,
  tables,
  bills,
  kitchenStations,
  kitchen,
  kitchenReport,
  guests,
  loyalty,
  segments,
  referrals,
  webStore,
  shopperAccounts,
  shopperRewards,
  coupons,
  flashSales,
  waBroadcasts,
  ingredients,
  recipes,
  ingredientUsage,
  notificationSettings,
  onboarding,
  paymentSettings,
  gatewayAccounts,
  bankAccounts,
  fixedAssets,
  webhooks,
  toolServer,
  aiWallet,
  aiChat,
  aiSettings,
  campaigns,
  posts,
  automations,
  copyWriter,
  promotionSamples,
  sellers,
  sellerDocuments,
  sellerSamples,
  withdrawals,
  payoutSamples,
  shopReports,
  reportSamples,
  articles,
  couriers,
  customDomains,
  publicPages,
  shopperCarts,
  reviews,
  storefrontAnalytics,
  example,
];

export function createShop(log?: (line: string) => void): Shop {
  const shop = new Shop(log);
  for (const domain of domains) domain(shop);
  return shop;
}
