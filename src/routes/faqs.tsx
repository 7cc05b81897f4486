export { FaqsScreen as default } from '@/features/storefront/faqs/FaqsScreen';
