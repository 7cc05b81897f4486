export { KitchenRoutingScreen as default } from '@/features/operations/kitchen/KitchenRoutingScreen';
