export { ProductReviewsScreen as default } from '@/features/storefront/reviews/ProductReviewsScreen';
