export { PosDevicesScreen as default } from '@/features/operations/devices/PosDevicesScreen';
