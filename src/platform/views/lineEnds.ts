import type { TextStyle } from 'react-native';

/** React Native has no style that avoids a short word alone on the last line. */
export const lineEndStyle: TextStyle | undefined = undefined;
