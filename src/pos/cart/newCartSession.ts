const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Returns the text that identifies a new cart on the till and the server: ten random letters and digits. */
export const newCartSession = (random: () => number = Math.random): string =>
  Array.from({ length: 10 }, () => LETTERS[Math.floor(random() * LETTERS.length)]).join('');
