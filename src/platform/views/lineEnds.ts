import type { TextStyle } from 'react-native';

/** Android by itself leaves no short word alone on the last line of a text. */
export const lineEnds: TextStyle | undefined = undefined;
