export { MyCommissionScreen as default } from '@/features/operations/commission/report/MyCommissionScreen';
