export { CommissionSettingsScreen as default } from '@/features/operations/commission/rules/CommissionSettingsScreen';
