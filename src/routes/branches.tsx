export { BranchesScreen as default } from '@/features/operations/branches/BranchesScreen';
