/** In a browser, the back button belongs to the page history. */
export const onBackButton = (_press: () => boolean) => () => {};
