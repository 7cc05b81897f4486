/** Tells the browser to avoid a short word alone on the last line. */
export const lineEndStyle = { textWrapStyle: 'pretty' };
