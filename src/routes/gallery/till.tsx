import { Redirect } from 'expo-router';

/** Shows the themes of the till, in development only. */
export default __DEV__ ? require('@/pos/TillGallery').default : () => <Redirect href="/" />;
