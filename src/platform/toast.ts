// biome-ignore lint/correctness/useReactNativePlatformComponents: the app's phones are Androids, and browsers have a twin
import { ToastAndroid } from 'react-native';

/** A line at the bottom of the screen that goes away by itself. */
export const showToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT);
