export { PageToCome as default } from '@/ui/frame/PageToCome';
