import { Redirect } from 'expo-router';

/** The pieces of the kit, in development builds; release bundles do not carry them. */
export default __DEV__ ? require('@/ui/gallery/Gallery').default : () => <Redirect href="/" />;
