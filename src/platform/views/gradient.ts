import type { ViewStyle } from 'react-native';

/** Fills a view with a gradient, written as in CSS. */
export const gradient = (image: string): ViewStyle => ({ experimental_backgroundImage: image });
