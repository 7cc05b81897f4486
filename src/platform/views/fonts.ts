/** The fonts are a part of the built app (see app.config.js), so there is nothing to load. */
export const loadFonts = async (_names: string[]): Promise<void> => {};
