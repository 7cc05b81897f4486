export { ForgotPasswordScreen as default } from '@/features/auth/codes/ForgotPasswordScreen';
