export { PassesScreen as default } from '@/features/customers/passes/PassesScreen';
