import type { ViewStyle } from 'react-native';

/** Fills a view with a gradient in CSS syntax. */
export const gradient = (image: string): ViewStyle => ({ experimental_backgroundImage: image });
