export { WholesaleTiersScreen as default } from '@/features/catalogue/wholesale/WholesaleTiersScreen';
