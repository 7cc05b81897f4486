/** The typefaces are part of the built app (app.config.js), each under its file's name: there is nothing to wait for. */
export const loadFonts = async (_names: string[]): Promise<void> => {};
