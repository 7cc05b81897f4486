export { MembershipRewardsScreen as default } from '@/features/customers/loyalty/MembershipRewardsScreen';
