// biome-ignore lint/correctness/useReactNativePlatformComponents: phones run Android, and browsers use toast.web.ts
import { ToastAndroid } from 'react-native';

export const showToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT);
