export { CouponsScreen as default } from '@/features/marketing/coupons/CouponsScreen';
