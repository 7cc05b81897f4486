export { MediaLibraryScreen as default } from '@/features/catalogue/media/MediaLibraryScreen';
