/** If the build names no server, the one that serves the page is also the back end. */
export const localServer = (): string => `${window.location.origin}/`;
