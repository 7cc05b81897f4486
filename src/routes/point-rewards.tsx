export { PointRewardsScreen as default } from '@/features/customers/loyalty/PointRewardsScreen';
