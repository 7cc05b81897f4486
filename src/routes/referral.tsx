export { ReferralScreen as default } from '@/features/customers/referral/ReferralScreen';
