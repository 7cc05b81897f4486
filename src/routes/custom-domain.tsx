export { CustomDomainScreen as default } from '@/features/storefront/domains/CustomDomainScreen';
