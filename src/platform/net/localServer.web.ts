/** Where the build names no server, the one that served the page answers the app too. */
export const localServer = (): string => `${window.location.origin}/`;
