/** If the build names no back end, the server of the page is also the back end. */
export const localServer = (): string => `${window.location.origin}/`;
