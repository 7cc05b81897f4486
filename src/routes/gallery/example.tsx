import { Redirect } from 'expo-router';

/** The page that others are copied from, in development builds and the bench's; release bundles do not carry it. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY
  ? require('@/ui/gallery/ExamplePage').ExamplePage
  : () => <Redirect href="/" />;
