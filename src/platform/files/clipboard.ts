import { setStringAsync } from 'expo-clipboard';

/** Resolves to false if the device or the browser does not allow copying. */
export const copyToClipboard = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
