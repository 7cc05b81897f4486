/** If the build names no server, the server of the page is also the back end. */
export const localServer = (): string => `${window.location.origin}/`;
