const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Names a cart of its own, on this till and on the server: ten random letters and digits. */
export const newCartSession = (random: () => number = Math.random): string =>
  Array.from({ length: 10 }, () => LETTERS[Math.floor(random() * LETTERS.length)]).join('');
