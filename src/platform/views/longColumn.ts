import type { ViewStyle } from 'react-native';

/** The style of a view with hundreds of rows. Separate the rows with margins, because a browser ignores `gap` in this view. */
export const longColumn: ViewStyle = {};

export const longColumnRow: ViewStyle = {};
