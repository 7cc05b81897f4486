export { PriceRulesScreen as default } from '@/features/catalogue/pricing/PriceRulesScreen';
