/** Does nothing, because a browser's back button returns to the previous page. */
export const onBackButton = (_press: () => boolean) => () => {};
