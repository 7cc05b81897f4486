import type { TextStyle } from 'react-native';

/** Android itself avoids a short word alone on the last line. */
export const lineEndStyle: TextStyle | undefined = undefined;
