import type { ViewStyle } from 'react-native';

/** The style of a box with hundreds of rows. Separate the rows with margins, because browsers ignore `gap` here. */
export const longColumn: ViewStyle = {};

/** The style of each row in the box. */
export const longColumnRow: ViewStyle = {};
