import AsyncStorage from '@react-native-async-storage/async-storage';

/** These functions store settings and caches. Do not store secrets here. */
export const readValue = (key: string): Promise<string | null> => AsyncStorage.getItem(key);
export const writeValue = (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value);
export const deleteValue = (key: string): Promise<void> => AsyncStorage.removeItem(key);
