export { BundlesScreen as default } from '@/features/catalogue/bundles/BundlesScreen';
