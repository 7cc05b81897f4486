export { DeliveriesScreen as default } from '@/features/reports/focusScreens';
