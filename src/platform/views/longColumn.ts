import type { ViewStyle } from 'react-native';

/** For a box of hundreds of rows. They keep their distance by margins: it knows no `gap`. */
export const longColumn: ViewStyle = {};

/** For each of those rows. */
export const longColumnRow: ViewStyle = {};
