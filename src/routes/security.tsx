export { SecurityScreen as default } from '@/features/settings/security/SecurityScreen';
