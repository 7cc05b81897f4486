import { useWindowDimensions } from 'react-native';

/** Whether the window is wide enough for the tablet layout. */
export const useTablet = (): boolean => useWindowDimensions().width >= 600;
