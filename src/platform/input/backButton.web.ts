/** A browser's way back belongs to its pages. */
export const onBackButton = (_press: () => boolean) => () => {};
