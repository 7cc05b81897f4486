/** What a button of the kit is to a screen reader. */
export const buttonRole = 'button';
