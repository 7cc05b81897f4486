export { PosConfigScreen as default } from '@/features/operations/posConfig/PosConfigScreen';
