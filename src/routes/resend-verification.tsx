export { ResendVerificationScreen as default } from '@/features/auth/ResendVerificationScreen';
