export { KitchenStationsScreen as default } from '@/features/operations/kitchen/KitchenStationsScreen';
