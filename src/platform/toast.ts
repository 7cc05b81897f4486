// biome-ignore lint/correctness/useReactNativePlatformComponents: phones run Android, and browsers use toast.web.ts
import { ToastAndroid } from 'react-native';

/** Shows a short message at the bottom of the screen. */
export const showToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT);
