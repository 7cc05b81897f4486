export const readValue = async (key: string): Promise<string | null> => localStorage.getItem(key);
export const writeValue = async (key: string, value: string): Promise<void> => localStorage.setItem(key, value);
export const deleteValue = async (key: string): Promise<void> => localStorage.removeItem(key);
