import { setStringAsync } from 'expo-clipboard';

/** Copies a text. Resolves to false if the device or the browser does not allow this. */
export const copyToClipboard = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
