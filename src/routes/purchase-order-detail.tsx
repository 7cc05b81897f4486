export { PurchaseOrderDetailScreen as default } from '@/features/stock/purchasing/detail/PurchaseOrderDetailScreen';
