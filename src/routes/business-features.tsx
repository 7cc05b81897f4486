export { BusinessFeaturesScreen as default } from '@/features/settings/modules/BusinessFeaturesScreen';
