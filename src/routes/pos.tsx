export { OwnerPosScreen as default } from '@/features/home/till/OwnerPosScreen';
