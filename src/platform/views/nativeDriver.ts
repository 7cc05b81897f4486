/** For animations that repeat: a phone's own driver runs them without the app's thread. */
export const nativeDriver = true;
