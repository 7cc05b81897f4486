const LETTERS = 'abcdefghijklmnopqrstuvwxyz0123456789';

/** Names a cart of its own, on this till and on the server: ten random letters and digits. */
export const newCartSession = (): string =>
  Array.from({ length: 10 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');
