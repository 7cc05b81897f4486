import { Redirect } from 'expo-router';

/** Every theme in miniature, in development builds and the bench's; release bundles do not carry the page. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY
  ? require('@/previews/ThemeGallery').default
  : () => <Redirect href="/" />;
