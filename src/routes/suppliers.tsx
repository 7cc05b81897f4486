export { SuppliersScreen as default } from '@/features/stock/purchasing/suppliers/SuppliersScreen';
