import { Redirect } from 'expo-router';

/** Shows the shared components, in development and in a benchmark build. Release builds do not contain this page. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY ? require('@/ui/gallery/Gallery').default : () => <Redirect href="/" />;
