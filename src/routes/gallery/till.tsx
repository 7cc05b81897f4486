import { Redirect } from 'expo-router';

/** The till's themes, in development builds; release bundles do not carry them. */
export default __DEV__ ? require('@/pos/TillGallery').default : () => <Redirect href="/" />;
