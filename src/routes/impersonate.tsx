export { ImpersonateScreen as default } from '@/features/auth/ImpersonateScreen';
