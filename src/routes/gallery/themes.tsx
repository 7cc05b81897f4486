import { Redirect } from 'expo-router';

/** Shows a preview of each theme, in development and in a benchmark build. Release builds do not contain this page. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY
  ? require('@/previews/ThemeGallery').default
  : () => <Redirect href="/" />;
