export { AddonsScreen as default } from '@/features/catalogue/addons/AddonsScreen';
