/** The space stops React Native from creating a <button>, which cannot contain other buttons. Browsers ignore the space. */
export const buttonRole = 'button ' as 'button';

/** In a browser, a tab is "selected", but a button is "pressed". `Tap` itself sets "checked" for a checkbox. */
export function selectedProps(role: string, selected?: boolean): object {
  if (role === 'tab') return { 'aria-selected': selected };
  return role.trim() === 'button' ? { 'aria-pressed': selected } : {};
}
