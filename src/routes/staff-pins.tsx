export { StaffPinsScreen as default } from '@/features/operations/staff/pins/StaffPinsScreen';
