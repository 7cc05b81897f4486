export { SellerWithdrawalsScreen as default } from '@/features/marketplace/withdrawals/SellerWithdrawalsScreen';
