import { Redirect } from 'expo-router';

/** Shows the example page to copy, in the same builds as the gallery. Release builds do not contain this page. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY
  ? require('@/ui/gallery/ExamplePage').ExamplePage
  : () => <Redirect href="/" />;
