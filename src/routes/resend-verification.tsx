export { ResendVerificationScreen as default } from '@/features/auth/codes/ResendVerificationScreen';
