/**
 * A browser allows no <button> inside another, but rows that can be pressed hold buttons of their own. The blank keeps
 * React Native from choosing that element; a list of roles may end with one, so the role stays the same.
 */
export const buttonRole = 'button ' as 'button';

/** In a browser only a tab can be selected. A button is pressed; whatever else says so by being checked. */
export function selectedProps(role: string, selected?: boolean): object {
  if (role === 'tab') return { 'aria-selected': selected };
  return role.trim() === 'button' ? { 'aria-pressed': selected } : {};
}
