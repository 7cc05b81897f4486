/** A browser leaves a short word alone on the last line of a text, unless it is asked not to. */
export const lineEnds = { textWrapStyle: 'pretty' };
