export { BundleEditorScreen as default } from '@/features/catalogue/bundles/BundleEditorScreen';
