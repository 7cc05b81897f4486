export { WithdrawalsScreen as default } from '@/features/marketplace/withdrawals/WithdrawalsScreen';
