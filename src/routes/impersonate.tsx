export { ImpersonateScreen as default } from '@/features/auth/links/ImpersonateScreen';
