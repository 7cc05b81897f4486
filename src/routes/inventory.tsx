export { InventoryScreen as default } from '@/features/money/fixedAssets/InventoryScreen';
