export { ChallengeRewardsScreen as default } from '@/features/customers/loyalty/ChallengeRewardsScreen';
