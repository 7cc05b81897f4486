export { PurchaseOrderFormScreen as default } from '@/features/stock/purchasing/form/PurchaseOrderFormScreen';
