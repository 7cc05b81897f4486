export { FnbTablesScreen as default } from '@/features/operations/tables/FnbTablesScreen';
