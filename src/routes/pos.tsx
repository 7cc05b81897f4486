export { OwnerPosScreen as default } from '@/features/pos-entry/OwnerPosScreen';
