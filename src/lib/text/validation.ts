/** Checks the form of an e-mail address. Spaces before or after the address are not allowed. */
export const isEmail = (text: string): boolean => /^[^\s@,;<>"]+@[a-z0-9-]+(\.[a-z0-9-]+)+$/i.test(text);

const PASSWORD_TEXTS = {
  short: 'Password must be at least 6 characters',
  unconfirmed: 'Please confirm your password',
  different: 'Passwords do not match',
};

/** Returns the errors of a new password and of its repetition. An error is false if there is none. */
export const newPasswordErrors = (password: string, repeated: string, texts = PASSWORD_TEXTS) => ({
  password: password.length < 6 && texts.short,
  repeated: (!repeated && texts.unconfirmed) || (repeated !== password && texts.different),
});
