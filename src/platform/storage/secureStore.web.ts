/** The browser has no secure store. This build is for development and tests: never give it a real shop's session. */
export const readSecure = async (key: string): Promise<string | null> => localStorage.getItem(key);
export const writeSecure = async (key: string, value: string): Promise<void> => localStorage.setItem(key, value);
export const deleteSecure = async (key: string): Promise<void> => localStorage.removeItem(key);
