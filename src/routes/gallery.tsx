import { Redirect } from 'expo-router';

/** The pieces of the kit, in development builds and the bench's; release bundles do not carry them. */
export default __DEV__ || process.env.EXPO_PUBLIC_GALLERY ? require('@/ui/gallery/Gallery').default : () => <Redirect href="/" />;
