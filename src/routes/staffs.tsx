export { StaffsScreen as default } from '@/features/operations/staff/StaffsScreen';
