export { PromotionsScreen as default } from '@/features/reports/focusScreens';
