export { PurchaseOrdersScreen as default } from '@/features/stock/purchasing/list/PurchaseOrdersScreen';
