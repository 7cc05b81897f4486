import { Redirect } from 'expo-router';

/** Shows the example page in builds that contain the gallery. A release build opens the home page instead. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY
  ? require('@/ui/gallery/ExamplePage').ExamplePage
  : () => <Redirect href="/" />;
