import { useWindowDimensions } from 'react-native';

/** The window has room for a tablet's layout. */
export const useTablet = (): boolean => useWindowDimensions().width >= 600;
