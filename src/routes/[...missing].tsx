export { MissingPage as default } from '@/shell/MissingPage';
