export { EmailVerificationScreen as default } from '@/features/auth/links/EmailVerificationScreen';
