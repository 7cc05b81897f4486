/** Tells the browser to avoid a short word alone on the last line. */
export const lineEnds = { textWrapStyle: 'pretty' };
