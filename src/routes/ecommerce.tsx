export { EcommerceRedirect as default } from '@/shell/EcommerceRedirect';
