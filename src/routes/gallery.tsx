import { Redirect } from 'expo-router';

/** Shows all components, in development and in the benchmark build with the gallery. Release builds do not contain this page. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY ? require('@/ui/gallery/Gallery').default : () => <Redirect href="/" />;
