import type { ViewStyle } from 'react-native';

/** Returns a style that fills a view with a CSS gradient, such as "linear-gradient(red, blue)". */
export const gradient = (image: string): ViewStyle => ({ experimental_backgroundImage: image });
