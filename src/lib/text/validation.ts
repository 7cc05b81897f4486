/** Looks like an address that mail can reach. A blank before or after it is refused like any other. */
export const isEmail = (text: string): boolean => /^[^\s@,;<>"]+@[a-z0-9-]+(\.[a-z0-9-]+)+$/i.test(text);

const PASSWORD_TEXTS = {
  short: 'Password must be at least 6 characters',
  unconfirmed: 'Please confirm your password',
  different: 'Passwords do not match',
};

/** What is wrong with a new password and with its repetition. */
export const newPasswordErrors = (password: string, repeated: string, texts = PASSWORD_TEXTS) => ({
  password: password.length < 6 && texts.short,
  repeated: (!repeated && texts.unconfirmed) || (repeated !== password && texts.different),
});
