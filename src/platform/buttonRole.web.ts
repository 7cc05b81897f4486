/**
 * A browser allows no <button> inside another, but rows that can be pressed hold buttons of their own. The blank keeps
 * React Native from choosing that element; a list of roles may end with one, so the role stays the same.
 */
export const buttonRole = 'button ' as 'button';
