/** Whether the text looks like an e-mail address. Spaces before or after the address are not allowed. */
export const isEmail = (text: string): boolean => /^[^\s@,;<>"]+@[a-z0-9-]+(\.[a-z0-9-]+)+$/i.test(text);

const PASSWORD_TEXTS = {
  short: 'Password must be at least 6 characters',
  unconfirmed: 'Please confirm your password',
  different: 'Passwords do not match',
};

/** Returns an error text for a new password and one for its repetition. False stands for no error. */
export const newPasswordErrors = (password: string, repeated: string, texts = PASSWORD_TEXTS) => ({
  password: password.length < 6 && texts.short,
  repeated: (!repeated && texts.unconfirmed) || (repeated !== password && texts.different),
});
