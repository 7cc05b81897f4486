import type { TextStyle } from 'react-native';

/** Android itself avoids a short word alone on the last line. */
export const lineEnds: TextStyle | undefined = undefined;
