/**
 * Names the layout distances; a name is not its value: `four` is 16.
 */
export const Spacing = { half: 2, one: 4, two: 8, three: 12, four: 16, five: 24, six: 64, seven: 88 };
