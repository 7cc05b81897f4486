export { EmailVerificationScreen as default } from '@/features/auth/EmailVerificationScreen';
